using System.Diagnostics;

namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>
/// Logs the time and the allocations of marked blocks, if a developer has switched it on:
/// <c>using (LogProfiler.Measure("Catalog")) …</c>.
/// </summary>
public static class LogProfiler
{
    /// <summary>The start of a measurement that begins while the profiler is off.</summary>
    private const long NotMeasured = long.MinValue;

    [ThreadStatic]
    private static int _depth;

    private static volatile bool _isActivated;

    static LogProfiler() => Statics.OnReset(() => _isActivated = false);

    public static bool IsActivated => _isActivated;

    /// <summary>Whether a block that begins now on this thread is measured by itself, and not as a part of another one.</summary>
    internal static bool MeasuresNextBlock => _isActivated && _depth == 0;

    public static void Activate() => _isActivated = true;

    /// <summary>Measures until the scope is disposed, which must be on the same thread. Blocks inside a measured block are part of it.</summary>
    public static AutoMeasurement Measure(string name) => new(name);

    /// <summary>Starts a measurement across an <c>await</c>, where a scope can't measure. <see cref="EndLogCpuUsage"/> ends it.</summary>
    public static long StartLogCpuUsage() => _isActivated ? Stopwatch.GetTimestamp() : NotMeasured;

    /// <summary>Logs the time since <see cref="StartLogCpuUsage"/>, on any thread.</summary>
    public static void EndLogCpuUsage(string methodName, long startTime)
    {
        if (_isActivated && startTime != NotMeasured)
            Logger.InfoLocal(LogCategory.Core, "{0} took {1:0.00} ms", methodName, Stopwatch.GetElapsedTime(startTime).TotalMilliseconds);
    }

    /// <summary>The program's memory at this moment; null while the profiler is off.</summary>
    public static MemorySize? LogMemoryUsage() =>
        _isActivated ? new(GC.GetGCMemoryInfo().TotalCommittedBytes, GC.GetTotalMemory(forceFullCollection: false), Environment.WorkingSet) : null;

    /// <summary>Amounts of memory in bytes.</summary>
    /// <param name="ManagedHeap">The size of the managed heap at the last garbage collection.</param>
    /// <param name="UsedHeap">What is used of the managed heap.</param>
    /// <param name="Total">All memory of the program.</param>
    public readonly record struct MemorySize(long ManagedHeap, long UsedHeap, long Total);

    /// <summary>The measurement of a block.</summary>
    public readonly ref struct AutoMeasurement
    {
        private readonly string _name;
        private readonly long _start;
        private readonly long _allocated;

        internal AutoMeasurement(string name)
        {
            _name = name;
            _start = StartLogCpuUsage();
            if (_start == NotMeasured)
                return;
            _depth++;
            _allocated = GC.GetAllocatedBytesForCurrentThread();
        }

        public void Dispose()
        {
            if (_start == NotMeasured)
            {
                if (_isActivated)
                    Logger.WarningLocal(LogCategory.Core, "AutoMeasurement:Dispose: The LogProfiler was activated during the measurement of {0}", _name);
                return;
            }
            if (--_depth > 0)
                return;
            double milliseconds = Stopwatch.GetElapsedTime(_start).TotalMilliseconds;
            long bytes = GC.GetAllocatedBytesForCurrentThread() - _allocated;
            Logger.InfoLocal(LogCategory.Core, "{0} took {1:0.00} ms and {2} bytes", _name, milliseconds, bytes);
        }
    }
}
