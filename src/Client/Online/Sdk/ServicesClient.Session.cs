using Zarn.Core;
using Zarn.Engine;
using Zarn.Online.Http;
using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

// The session: what it is, how it begins and ends, and the notices that come with it.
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

    /// <summary>The open session; absent before sign-in and after signing out.</summary>
    public Session? Session => _session;

    /// <summary>Raised on any thread when the league has said something that nobody here has heard.</summary>
    internal event Action? MissedNotices;

    /// <summary>Whether the league still takes the session's ticket, as far as anybody knows.</summary>
    public bool HasValidSession => !_isLost && _session is { } session && session.TicketExpiresAt > _http.Clock.UtcNow;

    /// <summary>How long the ticket still lives.</summary>
    internal TimeSpan TicketLife => (_session?.TicketExpiresAt ?? DateTime.MinValue) - _http.Clock.UtcNow;

    /// <summary>Opens the session anew for the player of the moment, where that is possible. Whoever knows the player sets it; call it from any thread.</summary>
    public Func<Task> Renewal { get; set; } = static () => Task.CompletedTask;

    /// <summary>
    /// Whether the account was signed in on another device, which has ended this session. It is known at once, also while the game is
    /// minimised and nobody takes the notices. Guests live on one device.
    /// </summary>
    public bool IsOpenElsewhere => _isOpenElsewhere && _session?.UserId is not null;

    /// <summary>The space that the player plays in; empty without a session.</summary>
    public Guid SpaceId => _session?.SpaceId ?? Guid.Empty;

    /// <summary>The player; empty without a session.</summary>
    public Guid ProfileId => _session?.ProfileId ?? Guid.Empty;

    /// <summary>Collects the notices of a source from now on.</summary>
    public NotificationListener CreateNotificationListener(NotificationSource source)
    {
        NotificationListener listener = new(source);
        lock (_gate)
            _listeners.Add(listener);
        return listener;
    }

    /// <summary>Ends what runs beside the frames; the league keeps the session until its ticket runs out.</summary>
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
        MobileUsers.Opened(mobileUserId, session);
        CancellationTokenSource keeping = new();
        bool isAnew;
        lock (_gate)
        {
            // The answer came after the game had left.
            if (_isDisposed)
                return;
            isAnew = _session is not null;
            _keeping?.Cancel();
            _keeping = keeping;
            (_session, _mobileUserId) = (session, mobileUserId);
            (_isLost, _isOpenElsewhere) = (false, false);
        }
        UnsentSignals.Forget();
        SessionKeeper keeper = new(this);
        Background.Observe(Task.Run(() => keeper.Run(session.NotificationSeq, keeping.Token), keeping.Token));
        // A session hears what is said from its beginning on.
        if (isAnew)
            TellMissedNotices();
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

    /// <summary>The league has refused the ticket: the session is over, whatever its ticket promises.</summary>
    internal void Lose(Session refused, bool isOpenElsewhere = false)
    {
        bool isNews;
        lock (_gate)
        {
            if (_isLost || _session?.Ticket != refused.Ticket)
                return;
            // Whoever sees that it is lost must see why at once. Else the game would take it back from the other device.
            isNews = !isOpenElsewhere || !_isOpenElsewhere;
            _isOpenElsewhere |= isOpenElsewhere;
            _isLost = true;
        }
        Logger.InfoLocal(LogCategory.Roaming, "The league doesn't take the ticket any more{0}", isOpenElsewhere ? ": another device has signed in" : "");
        if (isNews)
            Tell(NotificationSource.Authentication, new Notification(isOpenElsewhere ? AuthenticationClient.OpenedElsewhere : AuthenticationClient.SessionExtensionFailed, ""));
    }

    /// <summary>Puts a new ticket in place of an old one, unless another session has been opened meanwhile.</summary>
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
                // A refused request and a notice may both tell it.
                if (_isOpenElsewhere)
                    return;
                _isOpenElsewhere = true;
            }
            Tell(source, notification);
        }
    }

    internal void TellMissedNotices() => MissedNotices?.Invoke();

    /// <summary>Sends one of the client's own requests, past the queue of the game's. Any trouble that may pass is a lost connection.</summary>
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
