using System.Globalization;

namespace Zarn.DevTools.Toolbox;

/// <summary>The texts of small numbers, made once and then handed out again and again.</summary>
public static class NumToStringHelper
{
    private const int CachedNumbers = 300;
    private const string TwoDigits = "00";

    private static readonly string[] _plain = Texts(null);
    private static readonly string[] _twoDigits = Texts(TwoDigits);

    public static string ToStringTryNoAlloc(long number) => Cached(_plain, number);

    /// <summary>The number in a format. Only the two digits of clocks ("00") are kept ready, and negative numbers ignore them.</summary>
    public static string ToStringTryNoAlloc(long number, string format) =>
        format == TwoDigits ? Cached(_twoDigits, number) : number.ToString(format, CultureInfo.InvariantCulture);

    private static string Cached(string[] texts, long number) =>
        number is >= 0 and < CachedNumbers ? texts[number] : number.ToString(CultureInfo.InvariantCulture);

    private static string[] Texts(string? format) =>
        [.. Enumerable.Range(0, CachedNumbers).Select(number => number.ToString(format, CultureInfo.InvariantCulture))];
}
