namespace Zarn.Clans;

/// <summary>A code that lets whoever has it join the club.</summary>
public sealed record ClanCode
{
    public string Code { get; init; } = "";

    public Guid ClanId { get; init; }

    public DateTime ExpiresAt { get; init; }
}
