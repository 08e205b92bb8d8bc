using System.Diagnostics;

namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>
/// Logs the time and the allocations of marked blocks, if a developer has switched it on:
/// <c>using (LogProfiler.Measure("Catalog")) …</c>.
/// </summary>
public static class LogProfiler
{
    [ThreadStatic]
    private static int _depth;

    private static volatile bool _isActivated;

    static LogProfiler() => Statics.OnReset(() => _isActivated = false);

    public static bool IsActivated => _isActivated;

    public static void Activate() => _isActivated = true;

    /// <summary>Measures until the scope is disposed, which must be on the same thread. Blocks inside a measured block are part of it.</summary>
    public static AutoMeasurement Measure(string name) => _isActivated ? new AutoMeasurement(name) : default;

    /// <summary>The measurement of a block.</summary>
    public readonly ref struct AutoMeasurement
    {
        private readonly string? _name;
        private readonly long _start;
        private readonly long _allocated;

        internal AutoMeasurement(string name)
        {
            _depth++;
            _name = name;
            _allocated = GC.GetAllocatedBytesForCurrentThread();
            _start = Stopwatch.GetTimestamp();
        }

        public void Dispose()
        {
            if (_name is null || --_depth > 0)
                return;
            double milliseconds = Stopwatch.GetElapsedTime(_start).TotalMilliseconds;
            long bytes = GC.GetAllocatedBytesForCurrentThread() - _allocated;
            Logger.InfoLocal(LogCategory.Core, "{0} took {1:0.00} ms and {2} bytes", _name, milliseconds, bytes);
        }
    }
}
