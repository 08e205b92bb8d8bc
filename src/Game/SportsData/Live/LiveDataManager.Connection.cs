using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.SportsData.Live;

// Subscriptions, and the state of the connection.
public sealed partial class LiveDataManager
{
    private readonly CancellationTokenSource _ended = new();
    private readonly Dictionary<Guid, Guid> _eventsOfLineups = [];
    private readonly List<Watcher> _watchers = [];

    /// <summary>Whether plays are out of date. <see cref="OnEnableGameCenterReconnectScreen"/> is raised when that changes.</summary>
    public bool IsOutOfDate { get; private set; }

    /// <summary>The names of everything that the game is subscribed to.</summary>
    public IReadOnlyList<string> Subjects => _client.Subjects;

    private LiveSubjects Names => new(_online.Urls.Stage, _online.Urls.SpaceId);

    public void Init()
    {
        // On another network the old connection would stay open, but bring nothing.
        _online.Connection.OnLost += _client.Disconnect;
        _online.Connection.OnDegraded += OnConnectionRegained;
        _online.Connection.OnRegained += OnConnectionRegained;
        Presence.OnPlatformStateChanged += OnPlatformStateChanged;
    }

    /// <summary>Connects. The first picture of the menu doesn't need it.</summary>
    public Task StartGameplay()
    {
        _client.Subscribe(Names.ClaimsOf(_online.ProfileId));
        GetIn(withNewToken: false);
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        _online.Connection.OnLost -= _client.Disconnect;
        _online.Connection.OnDegraded -= OnConnectionRegained;
        _online.Connection.OnRegained -= OnConnectionRegained;
        Presence.OnPlatformStateChanged -= OnPlatformStateChanged;
        _ended.Cancel();
        _ended.Dispose();
        _client.Dispose();
        _received.Clear();
        (OnNewPlayByPlay, OnDeckScoreMissed, OnClaimNotice, OnProfileNotification, OnEnableGameCenterReconnectScreen, OnMessageRead) = (null, null, null, null, null, null);
    }

    public IDisposable SubscribeEvent(Guid eventId)
    {
        if (!FollowsPlays(eventId))
            Logger.InfoLocal(LogCategory.LiveData, "Subscribed to event with id {0}", eventId);
        return Watch(Names.PlaysOf(eventId));
    }

    /// <summary>Subscribes to the scores of one of the player's line-ups, until the returned object is disposed.</summary>
    public IDisposable SubscribeToDeckScore(Guid eventId, Guid lineupId)
    {
        _eventsOfLineups[lineupId] = eventId;
        return Watch(Names.DeckScoreOf(lineupId));
    }

    /// <summary>Subscribes to notices for this player. Only tools and tests use them so far.</summary>
    public void RegisterNotificationTopics() => _client.Subscribe(Names.NotificationsOf(_online.ProfileId));

    /// <summary>Whether the player's scores in the event arrive live, so that the known one is up to date.</summary>
    public bool FollowsDeckScore(Guid eventId) =>
        !IsOutOfDate && _eventsOfLineups.Any(lineup => lineup.Value == eventId && IsWatched(Names.DeckScoreOf(lineup.Key)));

    /// <summary>Disconnects, and connects again with a new token.</summary>
    public void ForceReconnect()
    {
        _client.Disconnect();
        GetIn(withNewToken: true);
    }

    /// <summary>Called when the league has reported new plays in another way: the live channel may work again too, so it is tried at once.</summary>
    public void HearOfNews()
    {
        if (IsOutOfDate)
            GetInNow();
    }

    public void OnStatus(string type, string info)
    {
        Logger.DebugAll(LogCategory.LiveData, "OnStatus: {0} : {1}", type, info);
        HandleInStep(() => Follow(type, info));
    }

    private bool FollowsPlays(Guid eventId) => IsWatched(Names.PlaysOf(eventId));

    private bool IsWatched(string subject) => _watchers.Exists(watcher => watcher.Subject == subject);

    private Watcher Watch(string subject)
    {
        Watcher watcher = new(this, subject);
        _watchers.Add(watcher);
        _client.IsWatched = true;
        _client.Subscribe(subject);
        return watcher;
    }

    private void Follow(string type, string info)
    {
        string? notice = type switch
        {
            LiveStatus.SubscribeDeny => "Subscribe deny received, topic will be unsubscribe. {0}",
            LiveStatus.DataResync => "Resync with latest play data {0}",
            LiveStatus.TokenInvalid => "Token invalid, renewing it. {0}",
            _ => null,
        };
        if (notice is not null)
            Logger.InfoAll(LogCategory.LiveData, notice, info);
        switch (type)
        {
            case LiveStatus.ConnectOk or LiveStatus.TokenUpdated:
                _refusals = 0;
                // No notice comes of claims that were made before the channel was open.
                _hasNewClaims |= type == LiveStatus.ConnectOk;
                ShowReconnecting(false);
                break;
            case LiveStatus.TokenToExpire or LiveStatus.TokenExpired:
                GetIn(withNewToken: true);
                break;
            case LiveStatus.TokenInvalid or LiveStatus.ConnectDeny:
                // An expired token is no error. It is only replaced.
                if (type == LiveStatus.ConnectDeny && !info.Equals(LiveStatus.TokenExpired, StringComparison.OrdinalIgnoreCase))
                    Report(FeatureLiveDataCode.ConnectDeny, LogLevel.Error, info);
                _refusals++;
                GetIn(withNewToken: true);
                break;
            case LiveStatus.ServerDown:
                Report(FeatureLiveDataCode.ServerDown, LogLevel.Critical, info);
                // Everything else may still work, so the player wouldn't know why no plays come.
                ShowReconnecting(true);
                break;
            case LiveStatus.PublishDeny:
                Report(FeatureLiveDataCode.InvalidSubject, LogLevel.Warning, info);
                break;
            case LiveStatus.DataResync when LineupOf(info) is { } lineupId && _eventsOfLineups.TryGetValue(lineupId, out Guid eventId):
                Guard.Raise(OnDeckScoreMissed, eventId);
                break;
        }
    }

    private static Guid? LineupOf(string subject) =>
        LiveSubjects.IsDeckScore(subject) && Guid.TryParse(subject.AsSpan(subject.LastIndexOf('/') + 1), out Guid lineupId) ? lineupId : null;

    private void Report(FeatureLiveDataCode step, LogLevel level, string details) =>
        _online.ReportError(ServiceError.CreateZarnError(FeatureCode.LiveData, step), LogCategory.LiveData, level, details);

    private void OnConnectionRegained()
    {
        if (_online.State == EOnlineSDKState.Ready)
            GetInNow();
    }

    private void OnPlatformStateChanged(PlatformState state)
    {
        if (state != PlatformState.Foreground)
        {
            _client.Pause();
        }
        else if (!_client.Resume() && _online.State == EOnlineSDKState.Ready)
        {
            ShowReconnecting(true);
            GetIn(withNewToken: false);
        }
    }

    private void ShowReconnecting(bool isReconnecting)
    {
        if (IsOutOfDate == isReconnecting)
            return;
        IsOutOfDate = isReconnecting;
        Guard.Raise(OnEnableGameCenterReconnectScreen, isReconnecting);
    }

    /// <summary>One subscriber of a subject. A subject may have several, so the connection unsubscribes only when the last one is disposed.</summary>
    private sealed class Watcher(LiveDataManager live, string subject) : IDisposable
    {
        public string Subject { get; } = subject;

        public void Dispose()
        {
            if (!live._watchers.Remove(this))
                return;
            live._client.IsWatched = live._watchers.Count > 0;
            if (live.IsWatched(Subject))
                return;
            if (LiveSubjects.ArePlays(Subject))
                Logger.InfoLocal(LogCategory.LiveData, "Unsubscribed from previous event with id {0}", Subject[(Subject.LastIndexOf('/') + 1)..]);
            live._client.Unsubscribe(Subject);
            live._gate.Release();
        }
    }
}
