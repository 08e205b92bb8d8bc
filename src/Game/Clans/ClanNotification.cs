namespace Zarn.Clans;

/// <summary>The notice that a captain's game sends to a member: that they were removed, that they lead the club now, or that it is gone.</summary>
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
