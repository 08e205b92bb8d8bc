using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>How the player's line-ups do, and how the real games ended.</summary>
public interface IEventStandings
{
    /// <summary>What the player's line-up has earned so far; absent until that is known. While somebody follows it, every play brings more.</summary>
    ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent);

    /// <summary>The same once, for whoever wants to know when it isn't to be had.</summary>
    Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken);

    /// <summary>The player's place among all managers while that changes; absent as long as nobody knows it.</summary>
    ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent);

    /// <summary>The same once.</summary>
    Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetPosition(ZarnEvent zarnEvent, CancellationToken cancellationToken);

    /// <summary>How a real game ended, the home side first; absent while nobody knows.</summary>
    Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken);
}
