namespace Zarn.SportsData.Leaderboards;

/// <summary>The player's own row of an event's ranking.</summary>
public sealed record ProfileLeaderBoardScore : LeaderBoardScore
{
    /// <summary>True until the ranking is final.</summary>
    public bool IsLive { get; init; }
}
