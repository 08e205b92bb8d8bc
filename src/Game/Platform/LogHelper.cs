namespace Zarn.Platform;

/// <summary>What one of the platform's modules has to say beside its errors. Only whoever looks for a fault in it hears that.</summary>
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
