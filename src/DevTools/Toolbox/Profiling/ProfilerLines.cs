namespace Zarn.DevTools.Toolbox.Profiling;

/// <summary>Further lines in the log, while <see cref="LogProfiler"/> is active.</summary>
public static class ProfilerLines
{
    /// <summary>Logs the time of the frame.</summary>
    public static void LogFrame()
    {
        if (LogProfiler.IsActivated)
            Logger.InfoLocal(LogCategory.Core, "Profiling frame: {0:N0} ms", Time.RealDelta * 1000);
    }

    /// <summary>Logs the time of a network request.</summary>
    public static void LogNetworkTime(string methodName)
    {
        if (LogProfiler.IsActivated)
            Logger.InfoLocal(LogCategory.Core, "Profiling network: calling {0} at {1:HH:mm:ss.fff}", methodName, TimeUtils.ToLocalTime(Time.UtcNow));
    }

    /// <summary>Measures a block like <see cref="LogProfiler.Measure"/>, and its memory with another measurement.</summary>
    public static MemoryMeasurement Measure(string name, IInterThreadMeasurement memory) => new(name, LogProfiler.MeasuresNextBlock ? memory : null);

    /// <summary>The measurement of a block.</summary>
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

/// <summary>Measures memory before and after a block, without delaying it.</summary>
public interface IInterThreadMeasurement
{
    void FetchMemoryBegin(string measurementMsg);

    void FetchMemoryEnd();
}
