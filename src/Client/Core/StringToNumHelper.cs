using System.Globalization;

namespace Zarn.Core;

/// <summary>Reads numbers out of texts.</summary>
public static class StringToNumHelper
{
    private const string Prefix = "0x";

    /// <summary>Reads up to 16 hexadecimal digits, with or without "0x" in front.</summary>
    public static bool HexStringToLong(string hexString, out long result)
    {
        ReadOnlySpan<char> digits = hexString.StartsWith(Prefix, StringComparison.Ordinal) ? hexString.AsSpan(Prefix.Length) : hexString;
        return long.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out result);
    }
}
