using System.Diagnostics;
using Zarn.Engine;

namespace Zarn.Startup.Watchdog;

/// <summary>Looks from time to time whether an operation hangs. Then it reports the oldest and ends the program.</summary>
internal sealed class WatchdogThread : IDisposable
{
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
        while (!_exit.Wait(_setting.CooldownBetweenCheck))
        {
            // The monotonic clock stands still while the machine sleeps, and nobody can set it.
            WatchdogMetadata? oldest = WatchDogMarker.Open.MinBy(marker => marker.Timestamp);
            if (oldest is null || Stopwatch.GetElapsedTime(oldest.Timestamp).TotalMilliseconds <= _setting.FreezableTimeThresholdMs)
                continue;
            Guard.Call(() => _report(oldest));
            if (!_exit.Wait(_setting.TimeToSendReportMs))
                _abort();
            return;
        }
    }
}
