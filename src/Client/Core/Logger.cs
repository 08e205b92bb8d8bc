using System.Globalization;
using Zarn.Engine;

namespace Zarn.Core;

/// <summary>The log of the client. Each message has an area, a level and the outputs for which it is meant.</summary>
/// <remarks>
/// Thread-safe. With arguments, the message is a composite format ("{0}"); without them it is logged as it is. Logging never throws,
/// and does nothing before the logger is created.
/// </remarks>
public sealed partial class Logger : Singleton<Logger>
{
    // Replaced instead of changed, so that other threads can go on using the old one.
    private volatile LoggerInterface[] _interface;
    private readonly Lock _adding = new();

    static Logger() => Statics.OnReset(static () => EngineLog.Logged -= OnEngineLogged);

    public Logger()
    {
        _interface = [new SystemLogger(this)];
        EngineLog.Logged += OnEngineLogged;
    }

    /// <summary>The levels that are logged on this machine.</summary>
    public LogSettings Settings { get; set; } = new();

    /// <summary>Adds the output to the league's log. Every start of the game calls this, but only the first call has an effect.</summary>
    public static void Initialize(IRemoteLogClient client, Version version, string? versionExtra)
    {
        if (!Instance._interface.Any(output => output is RemoteLogger))
            Instance.Add(new RemoteLogger(client, version, versionExtra));
    }

    /// <summary>Adds an output, such as the log window of the developer menu.</summary>
    public void Add(LoggerInterface output)
    {
        lock (_adding)
            _interface = [.. _interface, output];
    }

    public void Remove(LoggerInterface output)
    {
        lock (_adding)
            _interface = [.. _interface.Where(other => other != output)];
    }

    /// <summary>Logs a critical message when a condition isn't true.</summary>
    public static void Assert(bool condition, LogCategory category, string message, params ReadOnlySpan<object?> arguments)
    {
        if (!condition)
            CriticalAll(category, message, arguments);
    }

    /// <summary>Like <see cref="Assert"/>, but logs an error, and only on this machine.</summary>
    public static void AssertSystem(bool condition, LogCategory category, string message, params ReadOnlySpan<object?> arguments)
    {
        if (!condition)
            ErrorLocal(category, message, arguments);
    }

    public void Log(LogLevel level, LogCapacity capacity, LogCategory category, string message, params ReadOnlySpan<object?> arguments)
    {
        string? text = null;
        foreach (LoggerInterface output in _interface)
        {
            try
            {
                if (output.Takes(level, capacity, category))
                    output.Write(category, level, text ??= Format(message, arguments));
            }
            catch (Exception failure)
            {
                // A failed output must disturb neither the code that logs nor the other outputs.
                Console.Error.WriteLine($"{output.GetType().Name} can't log: {failure}");
            }
        }
    }

    /// <summary>Logs the engine's messages. Uncaught exceptions come this way too, with their stack on further lines.</summary>
    private static void OnEngineLogged(EngineLogLevel level, string message, string? stack) =>
        LogLocal(level switch
        {
            EngineLogLevel.Error => LogLevel.Error,
            EngineLogLevel.Warning => LogLevel.Warning,
            _ => LogLevel.Info,
        }, LogCategory.Core, stack ?? message);

    private static string Format(string message, ReadOnlySpan<object?> arguments)
    {
        if (arguments.IsEmpty)
            return message;
        object?[] told = arguments.ToArray();
        for (int i = 0; i < told.Length; i++)
            if (told[i] is IToldInFull argument)
                told[i] = argument.InFull;
        try
        {
            return string.Format(CultureInfo.InvariantCulture, message, told);
        }
        catch (FormatException)
        {
            return $"{message} ({string.Join(", ", arguments)})";
        }
    }
}

/// <summary>Something whose text in the log is longer than the one that players see.</summary>
public interface IToldInFull
{
    string InFull { get; }
}
