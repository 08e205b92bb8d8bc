namespace Zarn.Results;

/// <summary>The player's place in the season's ranking.</summary>
/// <param name="RelativeRankPercentile">The place as a share of all players, in percent.</param>
/// <param name="Cardinality">How many players are ranked.</param>
public sealed record SeasonalLeaderboardPlayerRanking(uint Rank, int TotalScore, uint RelativeRankPercentile, uint Cardinality);
