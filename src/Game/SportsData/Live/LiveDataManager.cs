using System.Collections.Concurrent;
using System.Text.Json;
using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.SportsData.Live;

/// <summary>
/// Turns what the live channel brings into plays and scores. Messages are read on the channel's thread and queued;
/// everything else happens on the main thread, step by step.
/// </summary>
public sealed partial class LiveDataManager : IPlayProvider, IFixedUpdateManager, IMessagingListener
{
    private readonly OnlineSDK _online;
    private readonly SpaceParametersManager _parameters;
    private readonly MessagingClient _client;
    private readonly ConcurrentQueue<Action> _received = [];
    private readonly Dictionary<GameId, GamePlays> _games = [];
    private readonly DeckScoreGate _gate;
    private readonly LatencyReport _latencies = new();
    private bool _hasNewClaims;

    public LiveDataManager(OnlineSDK online, SpaceParametersManager parameters)
    {
        (_online, _parameters) = (online, parameters);
        _client = new MessagingClient(this, Time.Provider);
        _gate = new DeckScoreGate(FollowsPlays, GetLastPlayForGame, DeckScores.Add);
    }

    public event Action<EventPlayData>? OnNewPlayByPlay;

    /// <summary>The player's score in an event has changed: a live one has come, after the play that made it, or the league has answered.</summary>
    public event Action<EventDeckScoreData>? OnNewDeckScore { add => DeckScores.Updated += value; remove => DeckScores.Updated -= value; }

    /// <summary>Scores of the event were lost on the way and must be fetched.</summary>
    public event Action<Guid>? OnDeckScoreMissed;

    /// <summary>The league has made new claims for the player.</summary>
    public event Action? OnClaimNotice;

    /// <summary>A notice for this player has come. It needs <see cref="RegisterNotificationTopics"/>.</summary>
    public event Action<LiveMessage>? OnProfileNotification;

    /// <summary>True while plays are out of date, after a pause or because the channel is down, false when they come in again.</summary>
    public event Action<bool>? OnEnableGameCenterReconnectScreen;

    /// <summary>A message has come, whatever it is about.</summary>
    public event Action<LiveMessage>? OnMessageRead;

    /// <summary>The player's scores: those of this channel, and those that were requested.</summary>
    public DeckScoreBook DeckScores { get; } = new();

    /// <summary>All plays that have come so far, by game. For tools that look at everything; screens ask for one game.</summary>
    public IReadOnlyDictionary<GameId, IReadOnlyList<EventPlayData>> MatchPlays => _games.ToDictionary(static game => game.Key, static game => game.Value.All);

    public EventPlayData? GetLastPlayForGame(GameId gameId) => _games.GetValueOrDefault(gameId)?.Last;

    public IReadOnlyList<EventPlayData> GetAllGamePlay(GameId gameId) => _games.GetValueOrDefault(gameId)?.All ?? [];

    public EventDeckScoreData? GetDeckScore(Guid eventId) => DeckScores.GetLatest(eventId);

    public void FixedUpdate()
    {
        // Messages that arrive meanwhile wait for the next step, so that a flood of them can't stop the frame.
        for (int left = _received.Count; left > 0 && _received.TryDequeue(out Action? handle); left--)
            Guard.Call(handle);
        if (_hasNewClaims)
        {
            _hasNewClaims = false;
            Guard.Raise(OnClaimNotice);
        }
    }

    public void OnMessage(LiveMessage message)
    {
        Logger.DebugLocal(LogCategory.LiveData, "OnMessage: {0} : {1}", message.Subject, message.Content);
        try
        {
            HandleInStep(Read(message));
        }
        catch (JsonException unreadable)
        {
            Logger.WarningAll(LogCategory.LiveData, "Error reading a message of {0}: {1}", message.Subject, unreadable.Message);
        }
    }

    /// <summary>Queues the handler for the next fixed step. The step is requested, because there is none while nothing moves on the screen.</summary>
    private void HandleInStep(Action handle)
    {
        _received.Enqueue(handle);
        MainThread.Post(static () => Background.Observe(NextStep()));

        static async Task NextStep() => await Wait.FixedStep;
    }

    private Action Read(LiveMessage message)
    {
        Action handle = () => Logger.WarningAll(LogCategory.LiveData, "Unsupported live data message {0}", message.Subject);
        if (LiveSubjects.IsDeckScore(message.Subject) && JsonHelper.ParseJson<EventDeckScoreData>(message.Content) is { } score)
            handle = () => _gate.Take(score, DeckScores.TakeNumber());
        else if (LiveSubjects.ArePlays(message.Subject) && JsonHelper.ParseJson<EventPlayData>(message.Content) is { } play)
            handle = () => AddPlay(play, message.Content);
        else if (LiveSubjects.AreClaims(message.Subject))
            // A snapshot only tells of claims that are known. Many notices may come at once, and one look at the claims is enough for all.
            handle = () => _hasNewClaims |= message.MessageType == LiveMessageType.Update;
        else if (LiveSubjects.AreNotifications(message.Subject))
            handle = () => Guard.Raise(OnProfileNotification, message);
        return () =>
        {
            _latencies.Add(message);
            Guard.Raise(OnMessageRead, message);
            handle();
        };
    }

    private void AddPlay(EventPlayData play, string message)
    {
        if (!_games.TryGetValue(play.GameId, out GamePlays? game))
            _games.Add(play.GameId, game = new GamePlays());
        if (game.Add(play, message))
            Guard.Raise(OnNewPlayByPlay, play);
        ShowReconnecting(false);
        _gate.Release();
    }
}
