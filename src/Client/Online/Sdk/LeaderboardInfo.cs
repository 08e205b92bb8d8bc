namespace Zarn.Online.Sdk;

/// <summary>The places of some players in a ranking.</summary>
public sealed record LeaderboardInfo
{
    /// <summary>Players without points are left out.</summary>
    public List<LeaderboardStanding> Standings { get; init; } = [];

    /// <summary>The number of players in the ranking.</summary>
    public uint Cardinality { get; init; }

    public DateTime StartDate { get; init; }

    public DateTime EndDate { get; init; }

    public DateTime LastModified { get; init; }
}

/// <summary>One player's place in a ranking.</summary>
public sealed record LeaderboardStanding
{
    public Guid ProfileId { get; init; }

    public uint Rank { get; init; }

    /// <summary>The points, as a whole number.</summary>
    public string Value { get; init; } = "";

    public uint Percentile { get; init; }

    public DateTime LastModified { get; init; }
}
