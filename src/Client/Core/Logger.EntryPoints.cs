/*
 * Offers static methods with which code can log without holding a Logger. Each public method fixes
 * the outputs, and those not named Log also the level, before Send passes the message to the
 * logger instance. Which outputs write it depends on their Takes methods: LocalLogger compares the
 * level with the category's minimum, and LogFile has rules of its own.
 */
namespace Zarn.Core;

// The methods for logging. Their names say the level first, and then the outputs.
public sealed partial class Logger
{
    /// <summary>
    /// For callers that choose the level at run time. Local is System 1 plus ImGui 2, so 3, which
    /// leaves out the league's log at 4.
    /// </summary>
    public static void LogLocal(LogLevel level, LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(level, LogCapacity.Local, category, message, arguments);

    /// <summary>
    /// LogSettings starts each category at Error, 3, so by default a LocalLogger passes over Debug,
    /// 0, until the minimum is lowered. LogFile refuses Debug whatever the settings are.
    /// </summary>
    public static void DebugLocal(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Debug, LogCapacity.Local, category, message, arguments);

    public static void InfoLocal(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Info, LogCapacity.Local, category, message, arguments);

    public static void WarningLocal(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Warning, LogCapacity.Local, category, message, arguments);

    public static void ErrorLocal(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Error, LogCapacity.Local, category, message, arguments);

    public static void CriticalLocal(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Critical, LogCapacity.Local, category, message, arguments);

    /// <summary>
    /// All is Local 3 plus Remote 4, so 7: one call addresses the outputs on this machine and the
    /// league.
    /// </summary>
    public static void LogAll(LogLevel level, LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(level, LogCapacity.All, category, message, arguments);

    public static void DebugAll(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Debug, LogCapacity.All, category, message, arguments);

    public static void InfoAll(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Info, LogCapacity.All, category, message, arguments);

    public static void WarningAll(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Warning, LogCapacity.All, category, message, arguments);

    public static void ErrorAll(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Error, LogCapacity.All, category, message, arguments);

    public static void CriticalAll(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Critical, LogCapacity.All, category, message, arguments);

    /// <summary>
    /// The level has LogLevel's numbers, 0 to 4. IRemoteLogClient.Send expects 2 to 6, so they have
    /// to be shifted on the way there.
    /// </summary>
    public static void LogRemote(LogLevel level, LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(level, LogCapacity.Remote, category, message, arguments);

    public static void DebugRemote(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Debug, LogCapacity.Remote, category, message, arguments);

    public static void InfoRemote(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Info, LogCapacity.Remote, category, message, arguments);

    public static void WarningRemote(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Warning, LogCapacity.Remote, category, message, arguments);

    public static void ErrorRemote(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Error, LogCapacity.Remote, category, message, arguments);

    public static void CriticalRemote(LogCategory category, string message, params ReadOnlySpan<object?> arguments) =>
        Send(LogLevel.Critical, LogCapacity.Remote, category, message, arguments);

    /// <summary>
    /// While Exists is false the message is dropped silently, so callers needn't check for a logger
    /// first. The arguments belong to placeholders such as {0} in the message, and their span is
    /// valid only during the call, so it can't be stored for later.
    /// </summary>
    private static void Send(LogLevel level, LogCapacity capacity, LogCategory category, string message, ReadOnlySpan<object?> arguments)
    {
        if (Exists)
            Instance.Log(level, capacity, category, message, arguments);
    }
}
