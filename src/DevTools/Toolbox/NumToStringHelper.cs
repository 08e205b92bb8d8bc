using System.Collections.Concurrent;
using System.Globalization;

namespace Zarn.DevTools.Toolbox;

/// <summary>Small numbers as text. Each string is made only once.</summary>
public static class NumToStringHelper
{
    private const int CachedNumbers = 300;
    private const string TwoDigits = "00";

    private static readonly string[] _plain = Texts(null);
    private static readonly ConcurrentDictionary<string, string[]> _formatted = new();

    public static string ToStringTryNoAlloc(long number) => Cached(_plain, number);

    /// <summary>
    /// A number in a format. Strings are saved only for the format with two digits ("00"), and negative numbers are written without it.
    /// </summary>
    public static string ToStringTryNoAlloc(long number, string format) =>
        format == TwoDigits ? ToStringTryNoAllocInternal(number, format) : number.ToString(format, CultureInfo.InvariantCulture);

    /// <summary>
    /// The same for a format that is used often: its strings are saved too. Numbers for which there is none are written without the format.
    /// </summary>
    public static string ToStringTryNoAllocInternal(long number, string format) => Cached(_formatted.GetOrAdd(format, Texts), number);

    private static string Cached(string[] texts, long number) =>
        number is >= 0 and < CachedNumbers ? texts[number] : number.ToString(CultureInfo.InvariantCulture);

    private static string[] Texts(string? format) =>
        [.. Enumerable.Range(0, CachedNumbers).Select(number => number.ToString(format, CultureInfo.InvariantCulture))];
}
