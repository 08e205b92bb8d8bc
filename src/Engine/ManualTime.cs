namespace Zarn.Engine;

/// <summary>A clock that stands still until it is moved, and then fires the timers that have come due.</summary>
public sealed class ManualTime(DateTimeOffset start) : TimeProvider
{
    private readonly Lock _gate = new();
    private readonly List<Alarm> _alarms = [];
    private TimeSpan _passed;

    /// <summary>Starts at a fixed time, which is the same in every run.</summary>
    public ManualTime() : this(new DateTimeOffset(2024, 10, 17, 12, 0, 0, TimeSpan.Zero)) { }

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    /// <summary>The error of the machine's clock: it changes the time of day, but no timer.</summary>
    public TimeSpan Wrong { get; set; }

    public override DateTimeOffset GetUtcNow() { lock (_gate) return start + _passed + Wrong; }

    public override long GetTimestamp() { lock (_gate) return _passed.Ticks; }

    /// <summary>Moves the clock on. Timers that come due on the way fire in their order.</summary>
    public void Advance(TimeSpan time)
    {
        TimeSpan target;
        lock (_gate) target = _passed + time;
        while (NextDue(target) is { } alarm)
            alarm.Ring();
        lock (_gate) _passed = target;
    }

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        Alarm alarm = new(this, callback, state);
        alarm.Change(dueTime, period);
        return alarm;
    }

    private Alarm? NextDue(TimeSpan target)
    {
        lock (_gate)
        {
            Alarm? next = null;
            foreach (Alarm alarm in _alarms)
                if (alarm.Due <= target && (next is null || alarm.Due < next.Due))
                    next = alarm;
            if (next is null)
                return null;
            if (next.Due > _passed)
                _passed = next.Due;
            if (next.Period > TimeSpan.Zero)
                next.Due += next.Period;
            else
                _alarms.Remove(next);
            return next;
        }
    }

    private sealed class Alarm(ManualTime clock, TimerCallback callback, object? state) : ITimer
    {
        public TimeSpan Due { get; set; }
        public TimeSpan Period { get; private set; }

        public void Ring() => callback(state);

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            lock (clock._gate)
            {
                clock._alarms.Remove(this);
                if (dueTime == Timeout.InfiniteTimeSpan)
                    return true;
                Due = clock._passed + dueTime;
                Period = period == Timeout.InfiniteTimeSpan ? TimeSpan.Zero : period;
                clock._alarms.Add(this);
                return true;
            }
        }

        public void Dispose() { lock (clock._gate) clock._alarms.Remove(this); }

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
