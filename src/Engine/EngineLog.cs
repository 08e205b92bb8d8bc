namespace Zarn.Engine;

/// <summary>How serious a line of the engine is.</summary>
public enum EngineLogLevel
{
    /// <summary>Something worth knowing.</summary>
    Info,
    /// <summary>Something is missing or odd; the game goes on.</summary>
    Warning,
    /// <summary>Something failed.</summary>
    Error,
}

/// <summary>What the engine has to say, and every exception that nobody caught. The game listens and writes it where it belongs.</summary>
public static class EngineLog
{
    /// <summary>Raised on the thread that logs: level, message, and the stack where there is one.</summary>
    public static event Action<EngineLogLevel, string, string?>? Logged;

    /// <summary>Something worth knowing.</summary>
    public static void Info(string message) => Write(EngineLogLevel.Info, message, null);

    /// <summary>Something is missing or odd; the game goes on.</summary>
    public static void Warning(string message) => Write(EngineLogLevel.Warning, message, null);

    /// <summary>Something failed.</summary>
    public static void Error(string message) => Write(EngineLogLevel.Error, message, null);

    /// <summary>An exception that ended one callback, routine, tween or queued action. Work that was given up has not failed.</summary>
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
