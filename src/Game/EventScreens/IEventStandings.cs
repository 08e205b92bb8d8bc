using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

/// <summary>The scores and places of the player's line-ups, and the final scores of real games.</summary>
public interface IEventStandings
{
    /// <summary>The score of the player's line-up; null until it is known. While it has listeners, it is updated with every play.</summary>
    ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent);

    /// <summary>Fetches that score once, and says when it can't be had.</summary>
    Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken);

    /// <summary>The player's place among all managers, updated while it has listeners; null while unknown.</summary>
    ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent);

    /// <summary>The final score of a real game; null while unknown.</summary>
    Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken);
}
