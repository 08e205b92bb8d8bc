/*
 * Reads memory on the thread pool at a block's start and end, and logs the differences once both
 * readings exist.
 */
namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>Measures how much the program's memory has grown. That is slow, so it is done on another thread.</summary>
public sealed class BackgroundMemory : IInterThreadMeasurement
{
    private string _name = "";
    private Task<LogProfiler.MemorySize?> _before = Task.FromResult<LogProfiler.MemorySize?>(null);

    public void FetchMemoryBegin(string measurementMsg) => (_name, _before) = (measurementMsg, Task.Run(LogProfiler.LogMemoryUsage));

    public void FetchMemoryEnd() => Background.Observe(Tell(_name, _before, Task.Run(LogProfiler.LogMemoryUsage)));

    /// <summary>
    /// Gets the fields as arguments, so the next FetchMemoryBegin can replace them while this still
    /// waits.
    /// </summary>
    private static async Task Tell(string name, Task<LogProfiler.MemorySize?> before, Task<LogProfiler.MemorySize?> after)
    {
        // A reading is null if the profiler was off when it was taken; then nothing is logged.
        if (await before is { } old && await after is { } now)
            Logger.InfoLocal(LogCategory.Core, "{0}: managed memory {1:+#;-#;0} bytes, {2:+#;-#;0} of it used, all memory {3:+#;-#;0}",
                name, now.ManagedHeap - old.ManagedHeap, now.UsedHeap - old.UsedHeap, now.Total - old.Total);
    }
}
