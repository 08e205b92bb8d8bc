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
/// The training match: a scripted game with the score of a line-up in it. The next play happens whenever the lesson asks for it. Each try makes
/// a new one, and nothing reaches the league.
/// </summary>
/// <param name="zarnEvent">The event, with the line-up that plays; null in a lesson without a match.</param>
/// <param name="plays">The plays in their order.</param>
/// <param name="rules">The settings of modifiers and coach boosters.</param>
internal sealed class FtueGameManager(ZarnEvent? zarnEvent, IEnumerable<EventPlayData> plays, ILive<EventConfig> rules) : IPlayProvider, IEventStandings
{
    private readonly Queue<EventPlayData> _toCome = new(plays);
    private readonly List<EventPlayData> _played = [];
    private readonly ScoreCalculator _calculator = new(rules);
    private readonly Live<DeckScore?> _score = new(null);

    public event Action<EventPlayData>? OnNewPlayByPlay;

    /// <summary>Raised after the last play, when its points are counted.</summary>
    public event Action? OnEventCompleted;

    /// <summary>The points of the line-up so far.</summary>
    public float TotalScore => _calculator.CurrentDeckScoreData.TotalScore;

    /// <summary>Whether all plays have happened.</summary>
    public bool IsOver => _toCome.Count == 0;

    /// <summary>Takes over the line-up, at the beginning and after each swap.</summary>
    public void OnMatchLineupUpdate()
    {
        if (zarnEvent?.Lineup is not { } lineup)
            return;
        _calculator.UpdateCardScores(lineup);
        TellScore();
    }

    /// <summary>Starts with the points of the earlier quarters.</summary>
    public void InitializeScenarioDeckScore()
    {
        _calculator.InitializeScenarioDeckScore();
        TellScore();
    }

    /// <summary>Lets the next play happen, if there is one.</summary>
    public void SendNextPlay()
    {
        if (!_toCome.TryDequeue(out EventPlayData? play))
            return;
        _played.Add(play);
        if (zarnEvent?.Lineup is { } lineup)
            _calculator.AddPlayDataToDeckScore(play, lineup);
        Guard.Raise(OnNewPlayByPlay, play);
        // The points follow a moment after the play, as in the league, so that the field can begin to show it first.
        MainThread.Post(TellScore);
        if (IsOver)
            Guard.Raise(OnEventCompleted);
    }

    /// <summary>Lets all plays happen that come before this one.</summary>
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

    public Task<(int Home, int Away)?> GetFinalScore(GameplaySchedule game, CancellationToken cancellationToken) =>
        Task.FromResult<(int, int)?>(GetLastPlayForGame(game.GameKey) is { Play: var last } ? (last.HomeScore, last.AwayScore) : null);

    /// <summary>Publishes a copy of the score, because the field still shows the old one while a play is being drawn.</summary>
    private void TellScore() => _score.Value = _calculator.CurrentDeckScoreData.Copy();

    /// <summary>Does nothing, because the plays come without a subscription too.</summary>
    private sealed class Subscription : IDisposable
    {
        public void Dispose()
        {
        }
    }
}
