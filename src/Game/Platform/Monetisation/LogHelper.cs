using System.Text.RegularExpressions;

namespace Zarn.Platform.Monetisation;

/// <summary>The module's log. What passes is told only to whoever looks for a fault in it, and even then without what proves a payment.</summary>
internal sealed partial class LogHelper(bool isDebugEnabled)
{
    public bool IsDebugEnabled => isDebugEnabled;

    public void Info(string message, params ReadOnlySpan<object?> arguments)
    {
        if (isDebugEnabled)
            Logger.InfoLocal(LogCategory.PrimaryStore, message, arguments);
    }

    public void Warn(string message, params ReadOnlySpan<object?> arguments)
    {
        if (isDebugEnabled)
            Logger.WarningLocal(LogCategory.PrimaryStore, message, arguments);
    }

    public static void Error(string message, params ReadOnlySpan<object?> arguments) => Logger.ErrorLocal(LogCategory.PrimaryStore, message, arguments);

    /// <summary>An answer of the billing library as the log may have it.</summary>
    public static string Mask(string json) => Proof().Replace(json, "$1\"***\"");

    [GeneratedRegex("""("(?:purchaseToken|originalJson|signature|developerPayload|obfuscated\w+Id)"\s*:\s*)"(?:[^"\\]|\\.)*"?""", RegexOptions.IgnoreCase)]
    private static partial Regex Proof();
}
