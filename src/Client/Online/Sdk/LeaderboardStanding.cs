namespace Zarn.Online.Sdk;

/// <summary>One player's place in a ranking.</summary>
public sealed record LeaderboardStanding
{
    public Guid ProfileId { get; init; }

    public uint Rank { get; init; }

    /// <summary>The points, a whole number.</summary>
    public string Value { get; init; } = "";

    public uint Percentile { get; init; }

    public DateTime LastModified { get; init; }
}
