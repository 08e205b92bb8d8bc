using System.Diagnostics;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Watchdog;

/// <summary>Checks regularly whether an operation hangs. If so, it reports the oldest one and ends the program.</summary>
internal sealed class WatchdogThread : IDisposable
{
    /// <summary>A check that comes this much too late means that the machine was asleep, and then so were the operations.</summary>
    private const int LongestDelayMs = 1000;

    private readonly WatchdogSetting _setting;
    private readonly Action<WatchdogMetadata> _report;
    private readonly Action _abort;
    private readonly ManualResetEventSlim _exit = new();
    private readonly Thread _thread;

    public WatchdogThread(WatchdogSetting setting, Action<WatchdogMetadata> report, Action abort)
    {
        (_setting, _report, _abort) = (setting, report, abort);
        _thread = new Thread(Watch) { Name = "Watchdog", IsBackground = true };
        _thread.Start();
    }

    public void Dispose()
    {
        _exit.Set();
        _thread.Join();
        _exit.Dispose();
    }

    private void Watch()
    {
        long looked = Stopwatch.GetTimestamp(), awake = looked;
        while (!_exit.Wait(_setting.CooldownBetweenCheck))
        {
            // On some machines the monotonic clock goes on during sleep. The machine may fall asleep between two lines here, so the
            // time is read only once.
            long now = Stopwatch.GetTimestamp();
            if (Stopwatch.GetElapsedTime(looked, now).TotalMilliseconds > _setting.CooldownBetweenCheck + LongestDelayMs)
                awake = now;
            looked = now;
            WatchdogMetadata? oldest = WatchDogMarker.Open.MinBy(marker => marker.Timestamp);
            if (oldest is null || Stopwatch.GetElapsedTime(Math.Max(oldest.Timestamp, awake), now).TotalMilliseconds <= _setting.FreezableTimeThresholdMs)
                continue;
            Guard.Call(() => _report(oldest));
            if (!_exit.Wait(_setting.TimeToSendReportMs))
                _abort();
            return;
        }
    }
}
