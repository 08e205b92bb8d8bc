/*
 * Answers questions about the scores and places of line-ups by passing them on to the managers of
 * scores, live data and leaderboards; only for final scores does it search a week's list itself.
 */
using Zarn.Events;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Live;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens;

internal sealed class EventStandings(IEventManager events, DeckScoreManager scores, LiveDataManager live, ILeaderboardManager leaderboards, ILeagueInfoManager league) : IEventStandings
{
    public ILive<DeckScore?> GetDeckScore(ZarnEvent zarnEvent) => new FollowedDeckScore(zarnEvent, events, scores, live);

    public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent zarnEvent, CancellationToken cancellationToken) =>
        scores.GetDeckScoreAsync(zarnEvent.Id, invalidate: false, cancellationToken);

    public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent zarnEvent) => leaderboards.FollowOwn(zarnEvent.Id);

    public async Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken)
    {
        OnlineAsyncResult<List<MatchScore>> week = await league.GetWeekScores(game.Season, game.SeasonType, game.Week, cancellationToken);
        // Null covers a week without a result, a game missing from it and a score with one side
        // unknown: 21 against nothing gives null, not 21 to 0.
        return week.Result?.Find(score => score.GameKey == game.GameKey.Value) is { HomeScore: { } home, AwayScore: { } away } ? (home, away) : null;
    }
}
