namespace Zarn.SportsData.Athletes;

/// <summary>An athlete's place among those of his position.</summary>
public sealed record PlayerProjectionRank
{
    public Guid ZarnId { get; init; }

    public float FantasyPointPPR { get; init; }

    public int FantasyPointRanking { get; init; }

    public string Position { get; init; } = "";
}
