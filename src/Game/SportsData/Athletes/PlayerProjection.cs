namespace Zarn.SportsData.Athletes;

/// <summary>What is expected of an athlete in a week.</summary>
public sealed record PlayerProjection
{
    public Guid ZarnId { get; init; }

    public float FantasyPointsPPR { get; init; }

    public int FantasyPointRanking { get; init; }

    public string Position { get; init; } = "";

    /// <summary>The club he plays against.</summary>
    public TeamId OpponentId { get; init; }

    /// <summary>How that club ranks against his position.</summary>
    public int? OpponentPositionRank { get; init; }
}
