namespace Zarn.League.Football.Seasons;

/// <summary>What an athlete can be expected to earn in a week. Kept as it stands here.</summary>
/// <param name="FantasyPointRanking">Among all of his position; equal points share a rank.</param>
/// <param name="OpponentId">The club he meets, by its `TeamId`.</param>
/// <param name="OpponentPositionRank">
/// How hard that club makes it for his position: 1 has allowed the fewest points so far. Absent before anybody has played.
/// </param>
public sealed record Projection(
    Guid ZarnId, double FantasyPointsPPR, int FantasyPointRanking, string Position, int OpponentId, int? OpponentPositionRank = null);
