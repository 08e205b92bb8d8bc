namespace Zarn.SportsData.Athletes;

/// <summary>What is expected of an athlete, beside the others of his position.</summary>
public sealed record PlayerInfoProjection(string Season, int Week, float ProjectedPoint, int ProjectedRanking, IReadOnlyList<PlayerInfoRank> ProjectedRankingList);
