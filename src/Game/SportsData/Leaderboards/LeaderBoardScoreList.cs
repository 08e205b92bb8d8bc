namespace Zarn.SportsData.Leaderboards;

/// <summary>Some rows of an event's ranking.</summary>
public sealed record LeaderBoardScoreList
{
    /// <summary>True until the ranking is final.</summary>
    public bool IsLive { get; init; }
    public List<LeaderBoardScore> Positions { get; init; } = [];
}
