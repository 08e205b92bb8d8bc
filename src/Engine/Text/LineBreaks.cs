using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>Finds the places where a line may end.</summary>
internal static class LineBreaks
{
    private const string NeverFirst = "、。，．：；！？）」』】〉》〕］｝ーっゃゅょッャュョ々…‥・";
    private const string NeverLast = "（「『【〈《〔［｛";

    public static bool IsSpace(char c) => c is ' ' or '\t' or '\u3000' or '\u200B' or (>= '\u2000' and <= '\u200A' and not '\u2007');

    /// <summary>Whether it joins two words to one, which is best kept whole.</summary>
    public static bool IsHyphen(char c) => c is '-' or '/' or '\u2010' or '\u2013' or '\u2014';

    /// <summary>Whether a line may end after this character. Spaces at the end of a line may stand beyond its edge.</summary>
    public static bool IsAllowedAfter(ReadOnlySpan<char> text, int index)
    {
        if (index + 1 >= text.Length)
            return false;
        char c = text[index];
        char next = text[index + 1];
        if (IsSpace(next) || next == '\n')
            return false;
        if (IsSpace(c))
            return true;
        if (IsHyphen(c))
            return index > 0 && char.IsLetterOrDigit(text[index - 1]) && char.IsLetter(next);
        return (IsIdeographic(c) || IsIdeographic(next))
            && !char.IsHighSurrogate(c)
            && !NeverLast.Contains(c)
            && !NeverFirst.Contains(next)
            && !IsAttached(next)
            && c != '\u200D';
    }

    // Chinese, Japanese and Korean characters, and emoji. Surrogates count too, for emoji and rare characters.
    private static bool IsIdeographic(char c) =>
        c is (>= '\u2E80' and <= '\uA4CF') or (>= '\uAC00' and <= '\uD7A3') or (>= '\uF900' and <= '\uFAFF')
            or (>= '\uFF00' and <= '\uFFEF') or (>= '\uD800' and <= '\uDFFF');

    private static bool IsAttached(char next) =>
        next is '\u200D' or (>= '\uFE00' and <= '\uFE0F') or '\u20E3' or '.' or ',' or '!' or '?' or ':' or ';' or ')'
        || char.GetUnicodeCategory(next) is UnicodeCategory.NonSpacingMark;
}
