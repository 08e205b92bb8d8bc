namespace Zarn.Clans;

/// <summary>A manager in a club.</summary>
public sealed record ClanMember
{
    public Guid ProfileId { get; init; }

    public DateTime AddedAt { get; init; }

    /// <summary>What the manager has put into the club's chest.</summary>
    public float ChestScore { get; init; }
}
