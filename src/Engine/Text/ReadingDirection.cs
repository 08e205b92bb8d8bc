using System.Globalization;
using System.Text;

namespace Zarn.Engine.Text;

/// <summary>
/// Which way parts of a text run. Even levels run to the right, odd ones to the left; a higher level stands inside a
/// lower one. Enough for names and messages: it knows letters, digits and what stands between them, but no overrides.
/// </summary>
internal static class ReadingDirection
{
    private const byte ToTheRight = 0;
    private const byte ToTheLeft = 1;
    private const byte ToTheRightInside = 2;

    public static bool HasRightToLeft(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0590', '\u08FF')
        || text.ContainsAnyInRange('\uFB1D', '\uFEFC')
        || text.ContainsAnyInRange('\uD802', '\uD803')
        || text.ContainsAnyInRange('\uD83A', '\uD83B');

    /// <summary>The level of each character of a text whose first letter decides where it begins.</summary>
    public static void Levels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        byte baseLevel = ToTheRight;
        foreach (Rune rune in text.EnumerateRunes())
        {
            if (Rune.IsLetter(rune))
            {
                baseLevel = IsRightToLeft(rune) ? ToTheLeft : ToTheRight;
                break;
            }
        }

        // Digits keep their own order but take the side of the letters before them.
        bool leftBefore = baseLevel == ToTheLeft;
        int undecidedFrom = 0;
        int at = 0;
        foreach (Rune rune in text.EnumerateRunes())
        {
            int end = Math.Min(at + rune.Utf16SequenceLength, text.Length);
            bool left = IsRightToLeft(rune);
            bool digit = Rune.IsDigit(rune);
            if (left || digit || Rune.IsLetter(rune))
            {
                bool leftSide = left || (digit && leftBefore);
                // What stands between two parts of one direction belongs to them, all else to the text around.
                levels[undecidedFrom..at].Fill(leftSide == leftBefore ? LevelOf(leftSide) : baseLevel);
                levels[at..end].Fill(left ? ToTheLeft : leftSide ? ToTheRightInside : LevelOf(toTheLeft: false));
                leftBefore = leftSide;
                undecidedFrom = end;
            }

            at = end;
        }

        levels[undecidedFrom..text.Length].Fill(baseLevel);

        byte LevelOf(bool toTheLeft) =>
            toTheLeft ? ToTheLeft : baseLevel == ToTheRight ? ToTheRight : ToTheRightInside;
    }

    private static bool IsRightToLeft(Rune rune) =>
        rune.Value is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC)
            or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF)
        && Rune.GetUnicodeCategory(rune) is not UnicodeCategory.DecimalDigitNumber;
}
