namespace Zarn.Game.Tests;

/// <summary>Keeps the log for a test. Tasks that earlier tests have left running don't count.</summary>
internal sealed class RecordingLogger(LogCapacity capacity = LogCapacity.Local) : LoggerInterface(capacity)
{
    // Follows everything that a test starts, on any thread.
    private static readonly AsyncLocal<object?> _test = new();

    private readonly object _listener = _test.Value ??= new object();
    private readonly List<(LogLevel Level, LogCategory Category, string Message)> _entries = [];

    /// <summary>A copy of the log so far, because other threads may add to it while a test reads.</summary>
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

    /// <summary>Starts a new logger that also writes here.</summary>
    public static RecordingLogger Start(LogCapacity capacity = LogCapacity.Local)
    {
        Statics.Reset();
        Logger.Create();
        RecordingLogger log = new(capacity);
        Logger.Instance.Add(log);
        return log;
    }
}
