using System.Globalization;
using System.Text;

namespace Zarn.Engine.Text;

/// <summary>
/// Which way parts of a text run. Even levels run to the right, odd ones to the left; a higher level stands inside a
/// lower one. Enough for names and messages: it knows letters, digits and what stands between them, but no overrides.
/// </summary>
public static class ReadingDirection
{
    /// <summary>Begins a part, such as a name, that doesn't turn the text around it.</summary>
    public const char Isolate = '\u2068';

    /// <summary>Ends what <see cref="Isolate"/> began.</summary>
    public const char EndOfIsolate = '\u2069';

    private const byte ToTheRight = 0;
    private const byte ToTheLeft = 1;
    private const byte ToTheRightInside = 2;

    /// <summary>Whether any of it runs to the left.</summary>
    public static bool HasRightToLeft(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0590', '\u08FF')
        || text.ContainsAnyInRange('\uFB1D', '\uFEFC')
        || text.ContainsAnyInRange('\uD802', '\uD803')
        || text.ContainsAnyInRange('\uD83A', '\uD83B');

    /// <summary>
    /// The level of each character of a text whose first letter decides where it begins. What stands between
    /// <see cref="Isolate"/> and <see cref="EndOfIsolate"/> is such a text of its own.
    /// </summary>
    internal static void Levels(ReadOnlySpan<char> text, Span<byte> levels)
    {
        byte baseLevel = FirstLetter(text) is { } first && IsRightToLeft(first) ? ToTheLeft : ToTheRight;
        LevelWriter writer = new(levels, baseLevel);
        int bracket = -1;
        for (int at = 0, end; at < text.Length; at = end)
        {
            Rune.DecodeFromUtf16(text[at..], out Rune rune, out int length);
            end = at + length;
            if (text[at] is '(' or '[')
                bracket = at;
            // Both brackets belong to the text around, whatever is in them.
            if (text[at] is ')' or ']' && bracket >= 0 && bracket < writer.Written && levels[bracket] == baseLevel)
                writer.AddText(end);
            if (text[at] == Isolate)
            {
                writer.AddText(end);
                int inside = end;
                end += LengthOfIsolate(text[end..]);
                Levels(text[inside..end], levels[inside..end]);
                writer.AddIsolate(end);
            }
            else if (IsRightToLeft(rune) || Rune.IsLetterOrDigit(rune))
            {
                writer.AddLetter(at, end, IsRightToLeft(rune), Rune.IsDigit(rune), goesOn: Rune.IsDigit(rune) && IsWithinNumber(text[..at]));
            }
        }

        writer.AddText(text.Length);
    }

    /// <summary>Whether a digit that follows goes on with the number before it: "13:00", "16,8".</summary>
    private static bool IsWithinNumber(ReadOnlySpan<char> before) => before is [.., var digit, ':' or '.' or ',' or '/' or '-' or '+'] && char.IsDigit(digit);

    private static Rune? FirstLetter(ReadOnlySpan<char> text)
    {
        int at = 0;
        while (at < text.Length)
        {
            Rune.DecodeFromUtf16(text[at..], out Rune rune, out int length);
            if (Rune.IsLetter(rune))
                return rune;
            at += length;
            if (rune.Value == Isolate)
                at += LengthOfIsolate(text[at..]);
        }

        return null;
    }

    /// <summary>How far it is to the end of the isolate that has just begun.</summary>
    private static int LengthOfIsolate(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf(EndOfIsolate);
        return end < 0 ? text.Length : end;
    }

    private static bool IsRightToLeft(Rune rune) =>
        rune.Value is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC)
            or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF)
        && Rune.GetUnicodeCategory(rune) is not UnicodeCategory.DecimalDigitNumber;

    /// <summary>Writes the levels from the beginning on. What stands between two letters waits for the second one.</summary>
    private ref struct LevelWriter(Span<byte> levels, byte baseLevel)
    {
        private readonly Span<byte> _levels = levels;

        // Digits keep their own order but take the side of the letters before them.
        private bool _leftBefore = baseLevel == ToTheLeft;

        /// <summary>How far the levels are known.</summary>
        public int Written { get; private set; }

        /// <summary>Goes on to here with what belongs to the text around.</summary>
        public void AddText(int end)
        {
            _levels[Written..end].Fill(baseLevel);
            (_leftBefore, Written) = (baseLevel == ToTheLeft, end);
        }

        /// <summary>Goes on to the end of a text of its own, whose levels are there already.</summary>
        public void AddIsolate(int end)
        {
            if (baseLevel == ToTheLeft)
            {
                foreach (ref byte level in _levels[Written..end])
                    level += ToTheRightInside;
            }

            Written = end;
        }

        public void AddLetter(int at, int end, bool isToTheLeft, bool isDigit, bool goesOn)
        {
            bool leftSide = isToTheLeft || (isDigit && _leftBefore);
            byte level = isToTheLeft ? ToTheLeft : leftSide ? ToTheRightInside : LevelOf(toTheLeft: false);
            // What stands between two parts of one direction belongs to them, all else to the text around.
            _levels[Written..at].Fill(goesOn ? level : leftSide == _leftBefore ? LevelOf(leftSide) : baseLevel);
            _levels[at..end].Fill(level);
            (_leftBefore, Written) = (leftSide, end);
        }

        private readonly byte LevelOf(bool toTheLeft) =>
            toTheLeft ? ToTheLeft : baseLevel == ToTheRight ? ToTheRight : ToTheRightInside;
    }
}
