using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens;
using Zarn.Online;
using Zarn.SportsData;
using Zarn.SportsData.Leaderboards;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.SportsData.Scores;

namespace Zarn.Ftue.Scripted;

/// <summary>
/// The training match: a game that goes on as told, play by play whenever a lesson asks for the next one, with the score of a line-up in it.
/// It is made anew for each try, and no league hears of it.
/// </summary>
/// <param name="zarnEvent">The event, with the line-up that plays; absent in a lesson without a match.</param>
/// <param name="plays">The script, the first play first.</param>
/// <param name="rules">What modifiers and the coach add.</param>
internal sealed class FtueGameManager(ZarnEvent? zarnEvent, IEnumerable<EventPlayData> plays, ILive<EventConfig> rules) : IPlayProvider, IEventStandings
{
    private readonly Queue<EventPlayData> _toCome = new(plays);
    private readonly List<EventPlayData> _played = [];
    private readonly ScoreCalculator _calculator = new(rules);
    private readonly Live<DeckScore?> _score = new(null);

    public event Action<EventPlayData>? OnNewPlayByPlay;

    /// <summary>Raised after the last play, once that is counted.</summary>
    public event Action? OnEventCompleted;

    /// <summary>What the line-up has earned so far.</summary>
    public float TotalScore => _calculator.CurrentDeckScoreData.TotalScore;

    /// <summary>Whether anything is still to happen.</summary>
    public bool IsOver => _toCome.Count == 0;

    /// <summary>The line-up plays as it is now: at the beginning, and whenever somebody has come in.</summary>
    public void OnMatchLineupUpdate()
    {
        if (zarnEvent?.Lineup is not { } lineup)
            return;
        _calculator.UpdateCardScores(lineup);
        TellScore();
    }

    /// <summary>Begins with points from earlier quarters.</summary>
    public void InitializeScenarioDeckScore()
    {
        _calculator.InitializeScenarioDeckScore();
        TellScore();
    }

    /// <summary>Lets the next play happen. After the last one nothing does.</summary>
    public void SendNextPlay()
    {
        if (!_toCome.TryDequeue(out EventPlayData? play))
            return;
        _played.Add(play);
        if (zarnEvent?.Lineup is { } lineup)
            _calculator.AddPlayDataToDeckScore(play, lineup);
        Guard.Raise(OnNewPlayByPlay, play);
        // As in the league, the points come after the play: the field begins to tell it first.
        MainThread.Post(TellScore);
        if (IsOver)
            Guard.Raise(OnEventCompleted);
    }

    /// <summary>Lets everything happen that comes before a play.</summary>
    public void SendAllPlaysUntilPlayId(uint playId)
    {
        while (_toCome.TryPeek(out EventPlayData? next) && next.Play.PlayId != playId)
            SendNextPlay();
    }

    public EventPlayData? GetLastPlayForGame(GameId gameId) => _played.FindLast(play => play.GameId == gameId);

    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => _played.FindAll(play => play.GameId == gameId);

    public IDisposable SubscribeEvent(Guid eventId) => new Subscription();

    public ILive<DeckScore?> GetDeckScore(ZarnEvent watched) => _score;

    public Task<OnlineAsyncResult<DeckScoreHistory>> FetchDeckScore(ZarnEvent watched, CancellationToken cancellationToken)
    {
        EventDeckScoreData score = _calculator.CurrentDeckScoreData;
        return Task.FromResult<OnlineAsyncResult<DeckScoreHistory>>(new DeckScoreHistory(score, new PartialDeckScoreHistory { CardScores = score.CardScores, ModifierScores = score.ModifierScores }));
    }

    public ILive<ProfileLeaderBoardScore?> FollowPosition(ZarnEvent watched) => NoRankings.Instance.FollowOwn(watched.Id);

    public Task<OnlineAsyncResult<ProfileLeaderBoardScore>> GetPosition(ZarnEvent watched, CancellationToken cancellationToken) =>
        NoRankings.Instance.GetMyLeaderboardPosition(watched.Id, cancellationToken);

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) =>
        Task.FromResult<(int, int)?>(GetLastPlayForGame(game.GameKey) is { Play: var last } ? (last.HomeScore, last.AwayScore) : null);

    /// <summary>A copy, because the field still shows the old score while a play is on its way.</summary>
    private void TellScore() => _score.Value = _calculator.CurrentDeckScoreData.Copy();

    /// <summary>The plays come whether anybody listens or not.</summary>
    private sealed class Subscription : IDisposable
    {
        public void Dispose()
        {
        }
    }
}
