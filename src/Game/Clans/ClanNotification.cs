namespace Zarn.Clans;

/// <summary>What a captain's game tells members by itself: who was removed, who leads the club now, that it is gone.</summary>
public sealed record ClanNotification
{
    public Guid ClanId { get; init; }

    public Guid PlayerId { get; init; }

    public string Name { get; init; } = "";

    public string Logo { get; init; } = "";

    public string BackgroundColor { get; init; } = "";

    public static ClanNotification Of(ClanBase clan, Guid player) =>
        new() { ClanId = clan.Id, PlayerId = player, Name = clan.Name, Logo = clan.Logo, BackgroundColor = clan.BackgroundColor };
}
