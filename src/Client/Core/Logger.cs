using System.Globalization;
using Zarn.Engine;

namespace Zarn.Core;

/// <summary>The log of the whole client. A message names its area, how much it matters and how far it should travel.</summary>
/// <remarks>
/// Call it from any thread. With arguments the message is a composite format ("{0}"), without it is taken as it stands.
/// Logging never throws, and before the logger has been created it does nothing.
/// </remarks>
public sealed partial class Logger : Singleton<Logger>
{
    // Replaced as a whole, so that a message in progress on another thread keeps the outputs it began with.
    private volatile LoggerInterface[] _interface;
    private readonly Lock _adding = new();

    static Logger() => Statics.OnReset(static () => EngineLog.Logged -= OnEngineLogged);

    public Logger()
    {
        _interface = [new SystemLogger(this)];
        EngineLog.Logged += OnEngineLogged;
    }

    /// <summary>How much the outputs on this machine show.</summary>
    public LogSettings Settings { get; set; } = new();

    /// <summary>Lets messages meant for the league reach it. Every start of the game calls this; only the first adds an output.</summary>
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

    /// <summary>Logs a critical message when something that must hold doesn't.</summary>
    public static void Assert(bool condition, LogCategory category, string message, params ReadOnlySpan<object?> arguments)
    {
        if (!condition)
            CriticalAll(category, message, arguments);
    }

    /// <summary>Like <see cref="Assert"/>, but stays on this machine and is no more than an error.</summary>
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
                // The caller is about its own business, and the other outputs still want the message.
                Console.Error.WriteLine($"{output.GetType().Name} can't log: {failure}");
            }
        }
    }

    /// <summary>Exceptions that nobody caught come this way too; their stack follows the message on lines of its own.</summary>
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

/// <summary>Something of which the log should say more than players read.</summary>
public interface IToldInFull
{
    string InFull { get; }
}
