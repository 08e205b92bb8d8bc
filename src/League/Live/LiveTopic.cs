using Zarn.League.Events;
using Zarn.League.Hosting;
using Zarn.League.Storage;

namespace Zarn.League.Live;

/// <summary>One subject and its listeners. Each listener is sent each message once and in order.</summary>
internal sealed class LiveTopic(string name, LiveSubject subject, Contest? contest, LiveArchive archive, LeagueClock clock)
{
    /// <summary>A listener who misses more messages than this while paused gets only the newest.</summary>
    private const int MostHeldBack = 1_000;

    private const int Snapshot = 0, Update = 1, Recovery = 2;

    private readonly Lock _turn = new();
    private readonly Dictionary<LiveConnection, Listener> _listeners = [];
    private long _sent;
    private bool _deserted;

    public LiveSubject Subject => subject;
    public Contest? Contest => contest;

    /// <summary>Sends what is new.</summary>
    public void Publish(Db db)
    {
        lock (_turn)
        {
            foreach (LiveMessage message in archive.Since(db, subject, _sent, clock.Now))
            {
                byte[] frame = Frame(message, Update);
                // A listener who has missed a message gets it, and all later ones, in Resume.
                foreach (Listener listener in _listeners.Values.Where(one => one.Connection.IsListening && one.Heard == message.Number - 1))
                {
                    listener.Connection.Send(frame);
                    listener.Heard = message.Number;
                }
                _sent = message.Number;
            }
        }
    }

    /// <param name="after">The last message that the listener has heard, on an earlier connection.</param>
    /// <returns>False when the last listener has just left, so that the topic is given up and a new one is needed.</returns>
    public bool Add(Db db, LiveConnection listener, long? after)
    {
        lock (_turn)
        {
            if (_deserted)
                return false;
            if (_listeners.Count == 0)
                _sent = archive.Count(db, subject, clock.Now);
            Publish(db);
            if (after is null)
                SendNewest(db, listener);
            else
                // A client acts on a claim only when the message is marked as new.
                Recover(db, listener, after.Value, subject.Kind == LiveTopicKind.Claims ? Update : Recovery);
            _listeners[listener] = new Listener(listener) { Heard = _sent };
            return true;
        }
    }

    /// <returns>Whether that was the last listener. Then the topic is given up, and nobody can join it any more.</returns>
    public bool Remove(LiveConnection listener)
    {
        lock (_turn)
        {
            _listeners.Remove(listener);
            return _deserted = _listeners.Count == 0;
        }
    }

    /// <summary>Sends what was held back while the listener was paused.</summary>
    public void Resume(Db db, LiveConnection listener)
    {
        lock (_turn)
        {
            if (!_listeners.TryGetValue(listener, out Listener? known))
                return;
            Publish(db);
            Recover(db, listener, known.Heard, Update, MostHeldBack);
            known.Heard = _sent;
        }
    }

    private void Recover(Db db, LiveConnection listener, long after, int type, int most = int.MaxValue)
    {
        if (after < 0 || after > _sent || _sent - after > most)
        {
            listener.Tell("NOTIFY_DATA_RESYNC", name);
            SendNewest(db, listener);
            return;
        }
        foreach (LiveMessage message in archive.Since(db, subject, after, clock.Now).TakeWhile(message => message.Number <= _sent))
            listener.Send(Frame(message, type));
    }

    private void SendNewest(Db db, LiveConnection listener)
    {
        foreach (LiveMessage message in archive.Newest(db, subject, clock.Now))
            listener.Send(Frame(message, Snapshot));
    }

    private byte[] Frame(LiveMessage message, int type) => Json.Write(new
    {
        op = "message",
        subject = name,
        messageType = type,
        seq = message.Number,
        sentAt = new DateTimeOffset(clock.RealNow).ToUnixTimeMilliseconds(),
        content = message.Content,
    });

    private sealed class Listener(LiveConnection connection)
    {
        public LiveConnection Connection => connection;

        /// <summary>Number of the last message that was sent.</summary>
        public long Heard { get; set; }
    }
}
