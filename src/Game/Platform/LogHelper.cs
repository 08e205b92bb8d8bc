namespace Zarn.Platform;

/// <summary>The log of one of the platform's modules. Everything but errors appears only if debugging is switched on for it.</summary>
internal sealed class LogHelper(LogCategory category, bool isDebugEnabled)
{
    public bool IsDebugEnabled => isDebugEnabled;

    public void Info(string message, params ReadOnlySpan<object?> arguments)
    {
        if (isDebugEnabled)
            Logger.InfoLocal(category, message, arguments);
    }

    public void Warn(string message, params ReadOnlySpan<object?> arguments)
    {
        if (isDebugEnabled)
            Logger.WarningLocal(category, message, arguments);
    }
}
