namespace Zarn.Clans;

/// <summary>A code with which any manager can join the club.</summary>
public sealed record ClanCode
{
    public string Code { get; init; } = "";

    public Guid ClanId { get; init; }

    public DateTime ExpiresAt { get; init; }
}
