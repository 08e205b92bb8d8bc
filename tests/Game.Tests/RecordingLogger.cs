using Zarn.Core;

namespace Zarn.Game.Tests;

/// <summary>Keeps what is logged, so that a test can read it.</summary>
internal sealed class RecordingLogger(LogCapacity capacity = LogCapacity.Local) : LoggerInterface(capacity)
{
    public List<(LogLevel Level, LogCategory Category, string Message)> Entries { get; } = [];

    public override void Write(LogCategory category, LogLevel level, string message)
    {
        lock (Entries)
            Entries.Add((level, category, message));
    }

    /// <summary>A new logger with this as one of its outputs.</summary>
    public static RecordingLogger Start(LogCapacity capacity = LogCapacity.Local)
    {
        Statics.Reset();
        Logger.Create();
        RecordingLogger log = new(capacity);
        Logger.Instance.Add(log);
        return log;
    }
}
