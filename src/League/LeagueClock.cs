using Zarn.League.Storage;

namespace Zarn.League;

/// <summary>League time: real time minus an offset that changes when the league jumps to where something happens.</summary>
internal sealed class LeagueClock(TimeProvider time)
{
    public const string Tables = "create table if not exists settings (name text primary key, value) without rowid;";

    /// <summary>
    /// Waiting looks at the clock at least this often: timers stop while the machine sleeps, and don't notice when its clock is set.
    /// </summary>
    private static readonly TimeSpan _longestSleep = TimeSpan.FromSeconds(10);

    private readonly Lock _changing = new();
    private (DateTime Utc, long Timestamp) _latest = (time.GetUtcNow().UtcDateTime, time.GetTimestamp());
    private TaskCompletionSource _jump = NewJump();
    private long _offsetTicks;

    /// <summary>League time in UTC. Everything players see is told in it.</summary>
    public DateTime Now => RealNow - Offset;

    /// <summary>
    /// Real time in UTC, for tickets, tokens and what is kept for a while. It never goes back: when the machine's clock is set back, it
    /// counts on by itself, because games would stand still otherwise.
    /// </summary>
    public DateTime RealNow
    {
        get
        {
            lock (_changing)
            {
                DateTime told = time.GetUtcNow().UtcDateTime, least = _latest.Utc + time.GetElapsedTime(_latest.Timestamp);
                if (told < least)
                    return least;
                // The machine's clock may be ahead of the count, which stops while the machine sleeps.
                _latest = (told, time.GetTimestamp());
                return told;
            }
        }
    }

    /// <summary>League time at which the league was started. Its content hasn't changed since.</summary>
    public DateTime Started { get; private set; }

    /// <summary>What to subtract from real time.</summary>
    public TimeSpan Offset => new(Interlocked.Read(ref _offsetTicks));

    /// <summary>What timers and delays are made from, so that they follow a test's clock.</summary>
    public TimeProvider Time => time;

    /// <summary>
    /// Goes on where the league stood; a new league begins at <paramref name="opening"/>. League time never falls behind what it had
    /// reached, even if the machine's clock was set back since: players would see games again that have been played.
    /// </summary>
    public void Start(Db db, DateTime opening)
    {
        DateTime now = RealNow;
        long offset = Kept("clock.offset") ?? (now - opening).Ticks;
        if (Kept("clock.reached") is { } reached)
            offset = Math.Min(offset, now.Ticks - reached);
        Started = now.AddTicks(-offset);
        Set(db, Started);

        long? Kept(string name) => db.First<long?>($"select value from settings where name = {name}", row => row.Long(0));
    }

    /// <summary>Saves how far league time has come.</summary>
    public void Remember(Db db) => Keep(db, "clock.reached", Now.Ticks);

    /// <summary>
    /// Sets league time. Takes effect when the write is done. Use <c>Announcements.Jump</c> instead while
    /// players may be there: it tells them too.
    /// </summary>
    public void Set(Db db, DateTime leagueTime)
    {
        TimeSpan offset = RealNow - leagueTime;
        Keep(db, "clock.offset", offset.Ticks);
        Keep(db, "clock.reached", leagueTime.Ticks);
        db.WhenDone(() =>
        {
            TaskCompletionSource jumped;
            lock (_changing)
            {
                Interlocked.Exchange(ref _offsetTicks, offset.Ticks);
                jumped = _jump;
                _jump = NewJump();
            }
            jumped.SetResult();
        });
    }

    /// <summary>Ends when this league time has come, by waiting or by a jump, or as soon as one of the other tasks has ended.</summary>
    public async Task WaitUntil(DateTime leagueTime, CancellationToken cancel, params Task[] others)
    {
        while (true)
        {
            Task jump;
            lock (_changing)
                jump = _jump.Task;
            TimeSpan left = leagueTime - Now;
            if (left <= TimeSpan.Zero)
                return;
            // A jump may end the wait or change how long it still takes.
            using var over = CancellationTokenSource.CreateLinkedTokenSource(cancel);
            await Task.WhenAny([jump, Task.Delay(left < _longestSleep ? left : _longestSleep, time, over.Token), .. others]);
            await over.CancelAsync();
            cancel.ThrowIfCancellationRequested();
            if (Array.Exists(others, other => other.IsCompleted))
                return;
        }
    }

    private static void Keep(Db db, string name, long value) => db.Run($"insert or replace into settings (name, value) values ({name}, {value})");

    // What awaits the jump goes on on another thread, not inside the write that moved the clock.
    private static TaskCompletionSource NewJump() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
