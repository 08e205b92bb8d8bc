using Zarn.Core;

namespace Zarn.Watchdog;

/// <summary>Starts and stops the watchdog, if it is enabled.</summary>
/// <param name="setting">The watchdog's settings.</param>
/// <param name="report">Reports a freeze. Called on the watchdog's thread.</param>
/// <param name="abort">Ends the process at once.</param>
public sealed class WatchdogManager(WatchdogSetting setting, Action<WatchdogMetadata> report, Action abort)
{
    private WatchdogThread? _thread;

    /// <summary>Whether freezes are noticed at this moment.</summary>
    public bool IsStarted => _thread is not null;

    /// <summary>Ends the process at once, even when its threads hang.</summary>
    public static void EndProgram() => Environment.FailFast("An operation never came to its end.");

    public void Init()
    {
        if (!setting.Enable || _thread is not null)
            return;
        WatchDogMarker.TakesStacks = true;
        _thread = new WatchdogThread(setting, report, abort);
    }

    public void Shutdown()
    {
        _thread?.Dispose();
        _thread = null;
    }
}
