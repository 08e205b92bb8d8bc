using System.Globalization;
using System.Text;

namespace Zarn.Engine.Text;

/// <summary>
/// Finds the direction of each part of a text. Even levels are read to the right, odd ones to the left; a part with a higher level
/// stands inside one with a lower. A simple version of the Unicode rules, which is enough for names and messages.
/// </summary>
public static class ReadingDirection
{
    /// <summary>Marks the start of a part, such as a name, that doesn't affect the direction of the text around it.</summary>
    public const char Isolate = '\u2068';

    /// <summary>Marks the end of such a part.</summary>
    public const char EndOfIsolate = '\u2069';

    private const byte ToTheRight = 0;
    private const byte ToTheLeft = 1;
    private const byte ToTheRightInside = 2;

    /// <summary>Whether any of the text is read from right to left.</summary>
    public static bool HasRightToLeft(ReadOnlySpan<char> text) =>
        text.ContainsAnyInRange('\u0590', '\u08FF')
        || text.ContainsAnyInRange('\uFB1D', '\uFEFC')
        || text.ContainsAnyInRange('\uD802', '\uD803')
        || text.ContainsAnyInRange('\uD83A', '\uD83B');

    /// <summary>
    /// Finds the level of each character. The first letter decides the direction of the whole text. A part between
    /// <see cref="Isolate"/> and <see cref="EndOfIsolate"/> is handled as a text of its own.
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
            // A pair of brackets has the direction of the text around it, whatever it contains.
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

    /// <summary>Whether a digit after this text belongs to the same number, as in "13:00" or "16,8".</summary>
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

    /// <summary>The number of characters up to the end of an isolated part.</summary>
    private static int LengthOfIsolate(ReadOnlySpan<char> text)
    {
        int end = text.IndexOf(EndOfIsolate);
        return end < 0 ? text.Length : end;
    }

    private static bool IsRightToLeft(Rune rune) =>
        rune.Value is (>= 0x590 and <= 0x8FF) or (>= 0xFB1D and <= 0xFDFF) or (>= 0xFE70 and <= 0xFEFC)
            or (>= 0x10800 and <= 0x10FFF) or (>= 0x1E800 and <= 0x1EFFF)
        && Rune.GetUnicodeCategory(rune) is not UnicodeCategory.DecimalDigitNumber;

    /// <summary>Writes the levels in order. For characters between two letters, the level is known only at the second letter.</summary>
    private ref struct LevelWriter(Span<byte> levels, byte baseLevel)
    {
        private readonly Span<byte> _levels = levels;

        // Whether the last letter was read to the left. Digits are read to the right, but stand on the side of the letters before them.
        private bool _leftBefore = baseLevel == ToTheLeft;

        /// <summary>The number of characters whose level is written.</summary>
        public int Written { get; private set; }

        /// <summary>Gives all characters up to here the level of the text around.</summary>
        public void AddText(int end)
        {
            _levels[Written..end].Fill(baseLevel);
            (_leftBefore, Written) = (baseLevel == ToTheLeft, end);
        }

        /// <summary>Adds an isolated part, whose levels have been written already.</summary>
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
            // Characters between two letters of the same direction get their level; others get that of the text around.
            _levels[Written..at].Fill(goesOn ? level : leftSide == _leftBefore ? LevelOf(leftSide) : baseLevel);
            _levels[at..end].Fill(level);
            (_leftBefore, Written) = (leftSide, end);
        }

        private readonly byte LevelOf(bool toTheLeft) =>
            toTheLeft ? ToTheLeft : baseLevel == ToTheRight ? ToTheRight : ToTheRightInside;
    }
}
