namespace Zarn.SportsData.Athletes;

/// <summary>An athlete's expected points in a week.</summary>
public sealed record PlayerProjection
{
    public Guid ZarnId { get; init; }

    public float FantasyPointsPPR { get; init; }

    public int FantasyPointRanking { get; init; }

    public string Position { get; init; } = "";

    /// <summary>The team he plays against.</summary>
    public TeamId OpponentId { get; init; }

    /// <summary>How that team ranks against his position.</summary>
    public int? OpponentPositionRank { get; init; }
}

/// <summary>An athlete's place among those of his position.</summary>
public sealed record PlayerProjectionRank
{
    public Guid ZarnId { get; init; }

    public float FantasyPointPPR { get; init; }

    public int FantasyPointRanking { get; init; }

    public string Position { get; init; } = "";
}

/// <summary>The expected points of all athletes in a week.</summary>
public sealed record WeeklyProjection
{
    public string Season { get; init; } = "";

    public int Week { get; init; }

    public List<PlayerProjection> Projections { get; init; } = [];
}

/// <summary>The athletes of each position, sorted by their expected points.</summary>
public sealed record WeeklyProjectionRank
{
    public Dictionary<string, List<PlayerProjectionRank>> ProjectionRank { get; init; } = [];
}
