namespace Zarn.SportsData.Athletes;

/// <summary>The athletes of each position, in the order of what is expected of them.</summary>
public sealed record WeeklyProjectionRank
{
    public Dictionary<string, List<PlayerProjectionRank>> ProjectionRank { get; init; } = [];
}
