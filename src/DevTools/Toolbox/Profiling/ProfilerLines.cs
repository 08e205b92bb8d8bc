namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>Moments that the log is told of as long as <see cref="LogProfiler"/> is active.</summary>
public static class ProfilerLines
{
    /// <summary>How long the frame took.</summary>
    public static void LogFrame()
    {
        if (LogProfiler.IsActivated)
            Logger.InfoLocal(LogCategory.Core, "Profiling frame: {0:N0} ms", Time.RealDelta * 1000);
    }

    /// <summary>When something was asked of the network.</summary>
    public static void LogNetworkTime(string methodName)
    {
        if (LogProfiler.IsActivated)
            Logger.InfoLocal(LogCategory.Core, "Profiling network: calling {0} at {1:HH:mm:ss.fff}", methodName, TimeUtils.ToLocalTime(Time.UtcNow));
    }

    /// <summary>Measures a block as <see cref="LogProfiler.Measure"/> does, and has somebody else look at the memory meanwhile.</summary>
    public static MemoryMeasurement Measure(string name, IInterThreadMeasurement memory) => new(name, LogProfiler.IsActivated ? memory : null);

    /// <summary>A block being measured.</summary>
    public readonly ref struct MemoryMeasurement
    {
        private readonly LogProfiler.AutoMeasurement _time;
        private readonly IInterThreadMeasurement? _memory;

        internal MemoryMeasurement(string name, IInterThreadMeasurement? memory)
        {
            _memory = memory;
            memory?.FetchMemoryBegin(name);
            _time = LogProfiler.Measure(name);
        }

        public void Dispose()
        {
            _time.Dispose();
            _memory?.FetchMemoryEnd();
        }
    }
}

/// <summary>Looks at the memory before and after something, where that doesn't hold it up.</summary>
public interface IInterThreadMeasurement
{
    void FetchMemoryBegin(string measurementMsg);

    void FetchMemoryEnd();
}
