namespace Zarn.Game.Tests;

/// <summary>Keeps what is logged, so that a test can read it. What an earlier test has left running is none of its business.</summary>
internal sealed class RecordingLogger(LogCapacity capacity = LogCapacity.Local) : LoggerInterface(capacity)
{
    // Goes along with everything that a test begins, on whichever thread.
    private static readonly AsyncLocal<object?> _test = new();

    private readonly object _listener = _test.Value ??= new object();
    private readonly List<(LogLevel Level, LogCategory Category, string Message)> _entries = [];

    /// <summary>What is logged so far. Other threads go on logging while a test reads.</summary>
    public IReadOnlyList<(LogLevel Level, LogCategory Category, string Message)> Entries
    {
        get
        {
            lock (_entries)
                return [.. _entries];
        }
    }

    public override void Write(LogCategory category, LogLevel level, string message)
    {
        if (_test.Value is { } speaker && speaker != _listener)
            return;
        lock (_entries)
            _entries.Add((level, category, message));
    }

    /// <summary>The last lines, for the message of a test that fails.</summary>
    public string Tail(int lines = 60) =>
        string.Join('\n', Entries.Where(static entry => entry.Category != LogCategory.ConnectivityManager).TakeLast(lines)
            .Select(static entry => $"[{entry.Level}] {entry.Category}: {entry.Message}"));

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
