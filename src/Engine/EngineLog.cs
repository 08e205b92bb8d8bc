namespace Zarn.Engine;

/// <summary>How serious a line of the log is.</summary>
public enum EngineLogLevel
{
    /// <summary>Something worth knowing.</summary>
    Info,
    /// <summary>Something is missing or unexpected; the game goes on.</summary>
    Warning,
    /// <summary>Something failed.</summary>
    Error,
}

/// <summary>Messages of the engine, and all exceptions that nobody has caught. The game listens and writes them to its own log.</summary>
public static class EngineLog
{
    /// <summary>Raised on the thread that logs, with level, message and, for exceptions, the stack.</summary>
    public static event Action<EngineLogLevel, string, string?>? Logged;

    /// <summary>Logs something worth knowing.</summary>
    public static void Info(string message) => Write(EngineLogLevel.Info, message, null);

    /// <summary>Logs that something is missing or unexpected.</summary>
    public static void Warning(string message) => Write(EngineLogLevel.Warning, message, null);

    /// <summary>Logs that something failed.</summary>
    public static void Error(string message) => Write(EngineLogLevel.Error, message, null);

    /// <summary>Logs an exception that ended a callback, routine, motion or queued action. Cancelled work isn't logged.</summary>
    public static void Exception(Exception error)
    {
        if (error is not OperationCanceledException)
            Write(EngineLogLevel.Error, $"{error.GetType().Name}: {error.Message}", error.ToString());
    }

    private static void Write(EngineLogLevel level, string message, string? stack)
    {
        if (Logged is { } logged)
            logged(level, message, stack);
        else
            Console.Error.WriteLine(stack is null ? $"[{level}] {message}" : $"[{level}] {message}\n{stack}");
    }
}
