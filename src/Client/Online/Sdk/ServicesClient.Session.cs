using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

// The session: how it begins and ends, and the notices that belong to it.
public sealed partial class ServicesClient
{
    private readonly Lock _gate = new();
    private readonly List<NotificationListener> _listeners = [];
    private volatile Session? _session;
    private Guid _mobileUserId;
    private volatile bool _isLost;
    private volatile bool _isOpenElsewhere;
    private CancellationTokenSource? _keeping;
    private bool _isDisposed;

    /// <summary>The open session; null before sign-in and after signing out.</summary>
    public Session? Session => _session;

    /// <summary>Raised on any thread when a session has begun, also when it takes the place of another one.</summary>
    public event Action? Opened;

    /// <summary>Raised on any thread when notices from the league have been lost.</summary>
    internal event Action? MissedNotices;

    /// <summary>Whether the league should still accept the session's ticket.</summary>
    public bool HasValidSession => !_isLost && _session is { } session && session.TicketExpiresAt > _http.Clock.UtcNow;

    /// <summary>How long the ticket is still valid.</summary>
    internal TimeSpan TicketLife => (_session?.TicketExpiresAt ?? DateTime.MinValue) - _http.Clock.UtcNow;

    /// <summary>
    /// Opens a new session for the current player, if possible. Set by the code that has the player's credentials. Called on any
    /// thread.
    /// </summary>
    public Func<Task> Renewal { get; set; } = static () => Task.CompletedTask;

    /// <summary>
    /// Whether the account was opened on another device, which has ended this session. Known at once, even while the game is minimised
    /// and notices aren't handled.
    /// </summary>
    public bool IsOpenElsewhere => _isOpenElsewhere && _session is not null;

    /// <summary>The player's space; empty without a session.</summary>
    public Guid SpaceId => _session?.SpaceId ?? Guid.Empty;

    /// <summary>The player's id; empty without a session.</summary>
    public Guid ProfileId => _session?.ProfileId ?? Guid.Empty;

    /// <summary>Starts to collect the notices of a source.</summary>
    public NotificationListener CreateNotificationListener(NotificationSource source)
    {
        NotificationListener listener = new(source);
        lock (_gate)
            _listeners.Add(listener);
        return listener;
    }

    /// <summary>Stops all background work. The league keeps the session until its ticket expires.</summary>
    public void Dispose()
    {
        lock (_gate)
        {
            _isDisposed = true;
            if (_session is not null)
                UnsentSignals.Keep(_mobileUserId, Events.PopUnsentEvents());
        }
        Close();
    }

    internal void Open(Session session, Guid mobileUserId)
    {
        CancellationTokenSource keeping = new();
        bool isAnew;
        lock (_gate)
        {
            // The answer has arrived after the game was closed. The device's files belong to the next start by now.
            if (_isDisposed)
                return;
            MobileUsers.Opened(mobileUserId, session);
            isAnew = _session is not null;
            _keeping?.Cancel();
            _keeping = keeping;
            (_session, _mobileUserId) = (session, mobileUserId);
            (_isLost, _isOpenElsewhere) = (false, false);
        }
        UnsentSignals.Forget();
        SessionKeeper keeper = new(this);
        Background.Observe(Task.Run(() => keeper.Run(session.NotificationSeq, keeping.Token), keeping.Token));
        // A new session receives only notices that are sent after its beginning, so some in between may be missing.
        if (isAnew)
            TellMissedNotices();
        Guard.Raise(Opened);
    }

    internal void Close()
    {
        lock (_gate)
        {
            _keeping?.Cancel();
            _keeping = null;
            _session = null;
        }
    }

    /// <summary>
    /// Ends the session, because the league has refused its ticket. That another device has signed in may turn out only later, when the session
    /// should be renewed.
    /// </summary>
    internal void Lose(Session refused, bool isOpenElsewhere = false)
    {
        bool isNews;
        lock (_gate)
        {
            if (_session?.Ticket != refused.Ticket || (_isLost && !isOpenElsewhere))
                return;
            // Both flags are set together. Otherwise the game might open a new session and take the account back from the other device.
            isNews = !isOpenElsewhere || !_isOpenElsewhere;
            _isOpenElsewhere |= isOpenElsewhere;
            _isLost = true;
        }
        if (!isNews)
            return;
        Logger.InfoLocal(LogCategory.Roaming, "The league doesn't take the ticket any more{0}", isOpenElsewhere ? ": another device has signed in" : "");
        Tell(NotificationSource.Authentication, new Notification(isOpenElsewhere ? AuthenticationClient.OpenedElsewhere : AuthenticationClient.SessionExtensionFailed, ""));
    }

    /// <summary>Replaces the ticket with a new one, unless another session has been opened meanwhile.</summary>
    internal void Extend(Session? extended, AuthenticationClient.TicketExtension extension) =>
        Change(session => session.SessionId == extended?.SessionId ? session with { Ticket = extension.Ticket, TicketExpiresAt = extension.TicketExpiresAt } : session);

    internal void UpdateParameters(Dictionary<string, ParametersGroupInfo> groups) =>
        Change(session => session with { ParametersGroups = groups });

    internal void Deliver(NotificationSource source, Notification notification)
    {
        lock (_gate)
        {
            if (source == NotificationSource.Authentication && notification.Type == AuthenticationClient.OpenedElsewhere)
            {
                // The first to report it was a refused request or another notice. A guest hears it when he signs in to an account himself.
                if (_isOpenElsewhere || _session?.UserId is null)
                    return;
                _isOpenElsewhere = true;
            }
            Tell(source, notification);
        }
    }

    internal void TellMissedNotices() => MissedNotices?.Invoke();

    /// <summary>
    /// Sends a request of the client's own, without the game's queue. Failures that may pass are returned as a lost connection.
    /// </summary>
    internal async Task<OnlineQueuedAsyncResult<T>> Send<T>(ServicesRequest<T> request, CancellationToken cancellationToken) where T : notnull
    {
        try
        {
            ZarnHttpResponse answer = await _http.Send(request, cancellationToken).ConfigureAwait(false);
            return PassingTrouble.Is(answer, request) ? new OnlineQueuedAsyncResult<T>(ErrorDetails.LostInternet) : request.Understand(answer);
        }
        catch (Exception silence) when (PassingTrouble.IsSilence(silence))
        {
            return new OnlineQueuedAsyncResult<T>(ErrorDetails.LostInternet);
        }
    }

    private void Tell(NotificationSource source, Notification notification)
    {
        lock (_gate)
        {
            foreach (NotificationListener listener in _listeners)
            {
                if (listener.Source == source)
                    listener.Add(notification);
            }
        }
    }

    private void Change(Func<Session, Session> change)
    {
        lock (_gate)
        {
            if (_session is { } session)
                _session = change(session);
        }
    }
}
