using System.Globalization;

namespace Zarn.League.Football.Seasons;

/// <summary>Numbers as newspapers write them.</summary>
internal static class Numerals
{
    private static readonly string[] _words = ["no", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine"];

    private static readonly string[] _ordinals =
        ["", "First", "Second", "Third", "Fourth", "Fifth", "Sixth", "Seventh", "Eighth", "Ninth", "Tenth"];

    /// <summary>A word below ten; for sentences, not for headlines, scores and yards.</summary>
    public static string Spelt(int number) => number < _words.Length ? _words[number] : number.ToString(CultureInfo.InvariantCulture);

    public static string Ordinal(int number) => number < _ordinals.Length ? _ordinals[number] : $"{number}th";
}
