namespace Zarn.Platform.Advertising;

/// <summary>What the module has to say. Only developers hear more than its errors.</summary>
internal sealed class LogHelper(bool isDebugEnabled)
{
    public void Info(string format, params object?[] values)
    {
        if (isDebugEnabled)
            Logger.InfoLocal(LogCategory.Ads, format, values);
    }

    public void Warn(string format, params object?[] values)
    {
        if (isDebugEnabled)
            Logger.WarningLocal(LogCategory.Ads, format, values);
    }

    public static void Error(string format, params object?[] values) => Logger.ErrorLocal(LogCategory.Ads, format, values);
}
