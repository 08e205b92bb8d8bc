namespace Zarn.SportsData.Athletes;

/// <summary>A row in the ranking of a position.</summary>
/// <param name="IsShared">Another athlete has the same place.</param>
public sealed record PlayerInfoRank(Guid ZarnId, float FantasyPointPPR, int FantasyPointRanking, bool IsShared);
