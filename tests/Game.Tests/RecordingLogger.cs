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

    /// <summary>The last lines, for the message of a test that fails.</summary>
    public string Tail(int lines = 60)
    {
        lock (Entries)
            return string.Join('\n', Entries.Where(static entry => entry.Category != LogCategory.ConnectivityManager).TakeLast(lines).Select(static entry => $"[{entry.Level}] {entry.Category}: {entry.Message}"));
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
