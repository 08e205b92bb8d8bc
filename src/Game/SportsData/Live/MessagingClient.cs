using Zarn.Online.Sockets;

namespace Zarn.SportsData.Live;

/// <summary>
/// Keeps a connection to the live channel for as long as it is wanted. Subjects outlive connections: after a loss
/// they are subscribed again and bring what was missed, and no message of a subject is handed on twice.
/// </summary>
public sealed class MessagingClient(IMessagingListener listener, TimeProvider time) : IDisposable
{
    // Also held while the listener is called, so that it hears nothing more once Disconnect has returned.
    private readonly Lock _lock = new();

    // In the order in which they were asked for, plays before scores. What was missed comes in this order, and a score must not come before its play.
    private readonly OrderedDictionary<string, Subscription> _subscriptions = [];
    private MessagingSession? _session;
    private bool _isPaused;

    /// <summary>Whether the player is watching live data, so that a lost connection must be restored soon.</summary>
    public bool IsWatched
    {
        get;
        set
        {
            lock (_lock)
            {
                if (value && !field && _session is { Socket: null } waiting)
                    waiting.Hurry();
                field = value;
            }
        }
    }

    /// <summary>The subscribed subjects, also while there is no connection.</summary>
    public IReadOnlyList<string> Subjects
    {
        get
        {
            lock (_lock)
                return [.. _subscriptions.Keys];
        }
    }

    /// <summary>
    /// Connects, and connects again after every loss, until <see cref="Disconnect"/> or a refused token. When that is under way already, it
    /// only uses the new token, and tries again at once.
    /// </summary>
    public void Connect(MessagingSettings settings, string token)
    {
        lock (_lock)
        {
            if (_session is { } running)
            {
                RenewToken(token);
                if (running.Socket is null)
                    running.Hurry();
                return;
            }
            _session = new MessagingSession(this, settings, token, time);
            _session.Begin();
        }
    }

    /// <summary>Ends the connection. The subjects are kept for the next one.</summary>
    public void Disconnect()
    {
        lock (_lock)
        {
            _session?.End();
            _session = null;
        }
    }

    public void Dispose() => Disconnect();

    /// <summary>Replaces the token, because the old one expires.</summary>
    public void RenewToken(string token)
    {
        lock (_lock)
        {
            if (_session is null)
                return;
            _session.Token = token;
            _session.Send(new ClientFrame("token") { Token = token });
        }
    }

    public void Subscribe(params IReadOnlyCollection<string> subjects)
    {
        lock (_lock)
        {
            string[] added = [.. subjects.Where(subject => _subscriptions.TryAdd(subject, new Subscription()))];
            if (added.Length > 0 && _session is { } session)
            {
                session.Send(new ClientFrame("subscribe") { Subjects = added });
                session.Send(ClientFrame.Ping);
            }
        }
    }

    public void Unsubscribe(params IReadOnlyCollection<string> subjects)
    {
        lock (_lock)
        {
            string[] removed = [.. subjects.Where(_subscriptions.Remove)];
            if (removed.Length > 0)
                _session?.Send(new ClientFrame("unsubscribe") { Subjects = removed });
        }
    }

    /// <summary>Makes the league hold back messages until <see cref="Resume"/>. False when there is no connection.</summary>
    public bool Pause() => SetPaused(true);

    /// <summary>Ends a <see cref="Pause"/>. False when there is no connection.</summary>
    public bool Resume() => SetPaused(false);

    private bool SetPaused(bool isPaused)
    {
        lock (_lock)
        {
            _isPaused = isPaused;
            _session?.Send(isPaused ? ClientFrame.Pause : ClientFrame.Resume);
            return _session?.Socket is not null;
        }
    }

    /// <summary>Handles a message of the league.</summary>
    internal void Take(MessagingSession session, LeagueSocket socket, LeagueFrame frame)
    {
        switch (frame.Op)
        {
            case "message":
                HandOn(session, frame);
                break;
            case "pong":
                SettleQuietSubjects(session);
                break;
            case "status":
                if (frame.Type == LiveStatus.ConnectOk)
                    Begin(session, socket);
                Tell(session, frame.Type, frame.Info);
                break;
        }
    }

    /// <summary>Called when the connection was lost or couldn't be opened.</summary>
    /// <returns>How long to wait before the next attempt.</returns>
    internal TimeSpan Lose(MessagingSession session, int failures)
    {
        lock (_lock)
            session.Leave();
        if (failures == session.Settings.ReconnectMaxRetries + 1)
            Tell(session, LiveStatus.ServerDown, "");
        return session.Settings.PauseAfter(failures, IsWatched && !_isPaused);
    }

    private void Begin(MessagingSession session, LeagueSocket socket)
    {
        lock (_lock)
        {
            session.Enter(socket);
            if (_subscriptions.Count > 0)
            {
                session.Send(new ClientFrame("subscribe")
                {
                    Subjects = [.. _subscriptions.Keys],
                    After = _subscriptions.Where(subject => subject.Value.Last is not null).ToDictionary(subject => subject.Key, subject => subject.Value.Last!.Value),
                });
                session.Send(ClientFrame.Ping);
            }
            if (_isPaused)
                session.Send(ClientFrame.Pause);
        }
    }

    // The league answers in order, so a subject that has brought nothing before this pong has no message yet. We remember that as 0:
    // after a loss of the connection we then ask for all of its messages, not just for the newest.
    private void SettleQuietSubjects(MessagingSession session)
    {
        lock (_lock)
        {
            if (_session != session)
                return;
            foreach (Subscription subscription in _subscriptions.Values)
                subscription.Last ??= 0;
        }
    }

    private void HandOn(MessagingSession session, LeagueFrame frame)
    {
        TimeSpan latency = time.GetUtcNow() - DateTimeOffset.FromUnixTimeMilliseconds(frame.SentAt);
        lock (_lock)
        {
            if (_session == session && _subscriptions.TryGetValue(frame.Subject, out Subscription? subscription) && subscription.IsNew(frame.Seq))
                listener.OnMessage(new LiveMessage(frame.Subject, frame.MessageType, frame.Content, latency));
        }
    }

    private void Tell(MessagingSession session, string type, string info)
    {
        lock (_lock)
        {
            if (_session != session)
                return;
            // The league closes after a refusal, and the same token would be refused again.
            if (type == LiveStatus.ConnectDeny)
                Disconnect();
            listener.OnStatus(type, info);
        }
    }
}
