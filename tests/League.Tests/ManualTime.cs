namespace Zarn.League.Tests;

/// <summary>A clock that stands still until a test moves it. Timers due on the way go off in order.</summary>
internal sealed class ManualTime(DateTime start) : TimeProvider
{
    private readonly Lock _changing = new();
    private readonly List<Timer> _timers = [];
    private DateTime _now = start;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>How far the machine's clock is set wrong. Timers and timestamps don't depend on it.</summary>
    public TimeSpan Wrong { get; set; }

    public override DateTimeOffset GetUtcNow() => new(Gone + Wrong, TimeSpan.Zero);

    public override long GetTimestamp() => Gone.Ticks;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new Timer(this, callback, state);
        timer.Change(dueTime, period);
        return timer;
    }

    public void Advance(TimeSpan by)
    {
        DateTime end = Gone + by;
        while (NextDue(end) is { } timer)
            timer.GoOff();
        lock (_changing)
            _now = end;
    }

    private DateTime Gone
    {
        get
        {
            lock (_changing)
                return _now;
        }
    }

    private Timer? NextDue(DateTime end)
    {
        lock (_changing)
        {
            Timer? next = _timers.MinBy(timer => timer.Due);
            if (next is null || next.Due > end)
                return null;
            if (next.Due > _now)
                _now = next.Due;
            if (next.Period > TimeSpan.Zero)
                next.Due += next.Period;
            else
                _timers.Remove(next);
            return next;
        }
    }

    private sealed class Timer(ManualTime time, TimerCallback callback, object? state) : ITimer
    {
        public DateTime Due { get; set; }
        public TimeSpan Period { get; private set; }

        public void GoOff() => callback(state);

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (time._changing)
            {
                time._timers.Remove(this);
                if (dueTime < TimeSpan.Zero)
                    return true;
                Due = time._now + dueTime;
                Period = period;
                time._timers.Add(this);
            }
            return true;
        }

        public void Dispose() => Change(Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
