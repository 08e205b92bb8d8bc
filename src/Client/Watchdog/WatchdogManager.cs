using Zarn.Core;

namespace Zarn.Watchdog;

/// <summary>Runs the watchdog where the settings ask for it.</summary>
/// <param name="setting">Whether and how it runs.</param>
/// <param name="report">Sends word of a freeze. Called on the watchdog's thread.</param>
/// <param name="abort">Ends the process at once.</param>
public sealed class WatchdogManager(WatchdogSetting setting, Action<WatchdogMetadata> report, Action abort)
{
    private WatchdogThread? _thread;

    /// <summary>Ends the process at once, whatever its threads hang on.</summary>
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
