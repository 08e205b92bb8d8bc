using System.Globalization;
using System.Text;

namespace Zarn.League.Hosting;

/// <summary>Checks names and other short texts that players write and others see.</summary>
internal static class ShortText
{
    private const int Joiner = 0x200D, NonJoiner = 0x200C;

    /// <summary>Whether the text is short enough and has no invisible characters, except those that change how their neighbours look.</summary>
    public static bool IsGood(string text, int longest)
    {
        if (text.Length > longest)
            return false;
        Rune[] letters = [.. text.EnumerateRunes()];
        return letters.Index().All(one => !IsUnseen(one.Item) || Joins(letters, one.Index));
    }

    /// <summary>The form in which names are compared: without differences in letter case and without invisible characters.</summary>
    public static string Folded(string name) => string.Concat(name.EnumerateRunes()
        .Where(letter => !IsUnseen(letter)).Select(letter => Rune.IsWhiteSpace(letter) ? " " : $"{letter}")).ToUpperInvariant();

    /// <summary>Whether an invisible character changes how its neighbours look, as in emoji and some scripts.</summary>
    private static bool Joins(Rune[] letters, int at)
    {
        bool follows = at > 0 && !Rune.IsWhiteSpace(letters[at - 1]);
        bool leads = at + 1 < letters.Length && !Rune.IsWhiteSpace(letters[at + 1]) && !IsUnseen(letters[at + 1]);
        return follows && (IsVariation(letters[at]) || (letters[at].Value is Joiner or NonJoiner && leads));
    }

    /// <summary>Whether the character chooses a form of the one before it, or the country of a flag.</summary>
    private static bool IsVariation(Rune letter) =>
        letter.Value is >= 0xFE00 and <= 0xFE0F or >= 0x180B and <= 0x180D or 0x180F or >= 0xE0020 and <= 0xE007F or >= 0xE0100 and <= 0xE01EF;

    /// <summary>Whether the character is invisible. That includes fillers, which Unicode counts as letters or marks.</summary>
    private static bool IsUnseen(Rune letter) => IsVariation(letter)
        || letter.Value is 0x034F or 0x115F or 0x1160 or 0x17B4 or 0x17B5 or 0x2800 or 0x3164 or 0xFFA0
        || Rune.GetUnicodeCategory(letter) is UnicodeCategory.Control or UnicodeCategory.Format or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator;
}
