using System.Globalization;

namespace Zarn.League.Football.Seasons;

/// <summary>Writes numbers as newspapers do.</summary>
internal static class Numerals
{
    private static readonly string[] _words = ["no", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    private static readonly string[] _ordinals =
        ["", "First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth"];

    /// <summary>Numbers below ten as words. For sentences, but not for headlines, scores and yards.</summary>
    public static string Spelt(int number) => number < _words.Length ? _words[number] : number.ToString(CultureInfo.InvariantCulture);

    public static string Ordinal(int number) => number < _ordinals.Length ? _ordinals[number] : $"{number}th";
}
