/*
 * Turns marked text into placed lines in stages that depend on each other. The text is split into
 * pieces, the width of its characters is measured at scale 1, and a scale is searched for by
 * breaking lines again and again. Then each line's fragments are built, ordered and placed, and
 * the lines are aligned. The stages pass their results on through the instance's buffers, so the
 * order of calls in Set matters and one instance can set only one text at a time. The results are
 * copied out of the buffers before Set returns.
 */
using Zarn.Engine.Layout;

namespace Zarn.Engine.Text;

/// <summary>Breaks a text into lines of glyphs. Uses its buffers again for the next text.</summary>
internal sealed class Typesetter
{
    private const string Ellipsis = "…";
    /// <summary>
    /// Each step halves the interval between a scale that fits and one that doesn't. From 0.5 to 1,
    /// six steps leave an interval of 0.5 / 64, about 0.008.
    /// </summary>
    private const int ScaleSteps = 6;

    // Allows for rounding errors, so that a text fits into exactly its own width.
    private const float Tolerance = 0.01f;

    /// <summary>
    /// Each thread gets its own instance, because the buffers can't be shared by two texts at once.
    /// The field has no initializer, since that would run on one thread only.
    /// </summary>
    [ThreadStatic]
    private static Typesetter? _ofThisThread;

    private readonly TextPieces _splitter = new();
    /// <summary>
    /// The lines found by the latest BreakLines or FitOneLine. A line end belongs to no range, so a
    /// gap of one between two ranges marks a new paragraph.
    /// </summary>
    private readonly List<(int Start, int End)> _ranges = [];
    private readonly List<TextFragment> _fragments = [];
    /// <summary>
    /// The splitter's own list, not a copy: the next call of Split clears and refills it.
    /// </summary>
    private List<TextPiece> _pieces = [];
    /// <summary>
    /// Width of each character at scale 1. It may be longer than the text, and entries beyond the
    /// text's length are left over from earlier texts.
    /// </summary>
    private float[] _widths = [];
    private string _text = "";
    /// <summary>
    /// BreakLines sets _brokeWord anew on each call, and Fits reads it directly afterwards.
    /// </summary>
    private bool _brokeWord, _isTyped;

    public static Typesetter OfThisThread => _ofThisThread ??= new Typesetter();

    public (TextLine[] Lines, TextFragment[] Fragments, float Scale, bool Cut) Set(MarkedText text, TextStyle style, TextFrame frame)
    {
        (_text, _isTyped) = (text.Characters, frame.IsTyped);
        _pieces = _splitter.Split(text, style);
        float width = MeasureCharacters();
        (float scale, bool cut) = Fit(width, frame);

        _fragments.Clear();
        TextLine[] lines = new TextLine[_ranges.Count];
        float baseline = 0;
        for (int i = 0; i < lines.Length; i++)
        {
            bool shortened = cut && i == lines.Length - 1;
            lines[i] = SetLine(_ranges[i], style, scale, frame.Width, shortened);
            // The first line adds only its capitals and later ones their full height. With
            // capitals of 20 and a height of 44, the baselines are 20, 64 and 108.
            baseline += i == 0 ? lines[i].CapitalHeight : lines[i].Height;
            lines[i].Baseline = baseline;
        }

        PlaceLines(lines, frame);
        return (lines, [.. _fragments], scale, cut);
    }

    /// <summary>
    /// Adds each glyph's advance to the character it stands for and returns the sum. Characters
    /// without a glyph of their own, such as line ends, keep 0, which the line breaking relies on.
    /// </summary>
    private float MeasureCharacters()
    {
        if (_widths.Length < _text.Length)
            _widths = new float[Math.Max(_text.Length, 2 * _widths.Length)];
        Array.Clear(_widths, 0, _text.Length);
        float sum = 0;
        foreach (TextPiece piece in _pieces)
        {
            ReadOnlySpan<int> characters = piece.Run.Characters;
            float[] pens = piece.Run.Pens;
            for (int i = 0; i < characters.Length; i++)
                _widths[piece.Start + characters[i]] += (pens[i + 1] - pens[i]) * piece.Size;
            sum += piece.Run.Width * piece.Size;
        }

        return sum;
    }

    /// <summary>Finds the largest scale at which the text fits, and its lines.</summary>
    private (float Scale, bool Cut) Fit(float width, TextFrame frame)
    {
        // Zero or less means any number of lines.
        int maxLines = frame.MaxLines > 0 ? frame.MaxLines : int.MaxValue;
        // A limit of one line is handled here even if the text is too wide, because then only
        // shrinking and cutting can help. A text with line ends has to go through BreakLines.
        if (!_text.Contains('\n') && (width <= frame.Width + Tolerance || maxLines == 1))
            return FitOneLine(width, frame);

        if (Fits(1, wholeWords: true))
            return (1, Cut: false);
        if (frame.SmallestScale < 1)
        {
            // The text is shrunk to keep its words whole. If even that isn't enough, words are divided, and it is shrunk only to need
            // fewer lines.
            bool wholeWords = Fits(frame.SmallestScale, wholeWords: true);
            // If whole words don't fit even at the smallest scale, shrinking can't save them, so
            // full size with divided words is tried first.
            if (!wholeWords && Fits(1, wholeWords: false))
                return (1, Cut: false);
            if (wholeWords || Fits(frame.SmallestScale, wholeWords: false))
                return (LargestScale(wholeWords), Cut: false);
        }

        // Reached without shrinking when whole words don't fit at full size, or after each attempt
        // to shrink has failed. In the first case, divided words may still fit without a cut.
        BreakLines(frame.Width / frame.SmallestScale);
        if (_ranges.Count <= maxLines)
            return (frame.SmallestScale, Cut: false);
        _ranges.RemoveRange(maxLines, _ranges.Count - maxLines);
        return (frame.SmallestScale, Cut: true);

        bool Fits(float scale, bool wholeWords)
        {
            // Instead of scaling the measured widths, the room is divided by the scale: 300 units
            // at scale 0.75 hold as much as 400 at scale 1.
            BreakLines(frame.Width / scale);
            return _ranges.Count <= maxLines && !(wholeWords && _brokeWord);
        }

        float LargestScale(bool wholeWords)
        {
            float fits = frame.SmallestScale;
            float tooLarge = 1;
            for (int i = 0; i < ScaleSteps; i++)
            {
                float middle = (fits + tooLarge) / 2;
                if (Fits(middle, wholeWords))
                    fits = middle;
                else
                    tooLarge = middle;
            }

            // The last attempt may have been one that failed, so the lines are broken again for
            // the scale that is returned.
            BreakLines(frame.Width / fits);
            return fits;
        }
    }

    private (float Scale, bool Cut) FitOneLine(float width, TextFrame frame)
    {
        _ranges.Clear();
        _ranges.Add((0, _text.Length));
        if (width <= frame.Width + Tolerance)
            return (1, Cut: false);
        // A width of 200 in a frame of 150 needs 0.75. If the smallest scale is 0.7, that is used
        // and nothing is cut; if it is 0.8, the text is still 160 wide and gets cut.
        float fitting = Math.Max(frame.SmallestScale, frame.Width / width);
        return (fitting, Cut: width * fitting > frame.Width + Tolerance);
    }

    /// <summary>
    /// Fills each line until a character no longer fits, then goes back to the last place where a
    /// line may begin. With characters 10 wide and room for 35, "ab cd" overflows at "c" and
    /// becomes "ab " and "cd".
    /// </summary>
    private void BreakLines(float width)
    {
        _ranges.Clear();
        _brokeWord = false;
        int start = 0, lastWord = 0, lastHyphen = 0;
        float used = 0;
        int at = 0;
        while (at < _text.Length)
        {
            char c = _text[at];
            if (c == '\n')
            {
                // lastWord and lastHyphen needn't be reset here: they are at most the index of the
                // line end, so they lie before the new start and are ignored.
                AddLastLine(start, at, width);
                start = ++at;
                used = 0;
                continue;
            }

            float own = _widths[at];
            // Spaces may run over the edge, and characters of no width stay with the one before.
            // Each line takes at least one character, or the loop wouldn't end in a very narrow
            // frame.
            if (own > 0 && used + own > width + Tolerance && at > start && !LineBreaks.IsSpace(c))
            {
                // A word is divided at its hyphen only if it is the first in the line.
                int chance = lastWord > start ? lastWord : lastHyphen;
                _brokeWord |= chance <= start;
                int end = chance > start ? chance : at;
                _ranges.Add((start, end));
                // Goes back to the break, so that the characters after it are measured again as
                // part of the new line.
                start = lastWord = lastHyphen = at = end;
                used = 0;
                continue;
            }

            used += own;
            at++;
            if (!MayBegin(at))
                continue;
            if (LineBreaks.IsHyphen(c))
                lastHyphen = at;
            else
                lastWord = at;
        }

        // Also runs when nothing is left, so a text that ends with a line end gets an empty last
        // line.
        AddLastLine(start, _text.Length, width);
    }

    /// <summary>Adds the last line of a paragraph. A word that would stand alone in it takes the one before along, if there is room.</summary>
    private void AddLastLine(int start, int end, float width)
    {
        // The ranges touch only if the line before was wrapped, not ended by a line end. In "aa bb
        // " and "cc", "bb" moves down if "bb cc" fits. The line before must keep at least one
        // word.
        if (!_isTyped && _ranges is [.., var (before, until)] && until == start && LastWord(start, end) == start
            && LastWord(before, start) is var word && word > before && WidthOf(word, end) <= width + Tolerance)
        {
            _ranges[^1] = (before, word);
            start = word;
        }

        _ranges.Add((start, end));
    }

    /// <summary>Where the last word of a line begins.</summary>
    private int LastWord(int start, int end)
    {
        // Passes over hyphens, so "two-three" counts as one word. For an empty range this starts
        // before the start, which the maximum below corrects.
        int at = end - 1;
        while (at > start && (!MayBegin(at) || LineBreaks.IsHyphen(_text[at - 1])))
            at--;
        return Math.Max(at, start);
    }

    private float WidthOf(int start, int end)
    {
        float sum = 0;
        foreach (float own in _widths.AsSpan(start..end))
            sum += own;
        return sum;
    }

    /// <summary>Whether a line may begin with this character.</summary>
    private bool MayBegin(int at) => LineBreaks.IsAllowedAfter(_text, at - 1) && (LineBreaks.IsSpace(_text[at - 1]) || _widths[at] > 0);

    private TextLine SetLine((int Start, int End) range, TextStyle style, float scale, float room, bool shortened)
    {
        (int start, int end) = range;
        GlyphRun? ellipsis = null;
        TextStyle actual = _splitter.ActualStyle;
        if (shortened)
        {
            ellipsis = actual.Family.FaceFor(Ellipsis[0], asEmoji: false, actual.Weight, actual.Italic).Shape(Ellipsis, equalDigits: false);
            // The range's own end is replaced, because the cut line may take characters that had
            // been wrapped to the next one.
            end = EndWithRoomFor(start, ellipsis.Width * actual.Size * scale, scale, room);
        }

        int first = _fragments.Count;
        float largest = 0;
        byte level = byte.MaxValue;
        foreach (TextPiece piece in _pieces)
        {
            if (piece.End <= start || piece.Start >= end)
                continue;
            AddFragment(piece, start, end, scale);
            largest = Math.Max(largest, piece.Size / actual.Size);
            level = Math.Min(level, piece.Level);
        }

        // An empty line has no pieces. It still needs a height, and a level of 0 so that it counts
        // as read to the right.
        if (first == _fragments.Count)
            (largest, level) = (1, 0);
        // The ellipsis covers no characters, so no caret falls into it. It has the line's lowest
        // level, so Reorder puts it where the reading ends.
        if (ellipsis is not null)
            _fragments.Add(new TextFragment(ellipsis, 0, ellipsis.GlyphCount, actual.Size * scale, end, end, Part: null, level));

        Reorder(first);
        float width = PlaceFragments(first, shortened ? 0 : HangingSpaces(start, end) * scale, toTheLeft: level % 2 != 0);
        // The height comes from the requested style and the capitals from the actual one, so a
        // replacement font doesn't change the distance between lines. A part of size 45 in a text
        // of 30 makes both 1.5 times as large.
        return new TextLine
        {
            Start = start,
            End = end,
            FirstFragment = first,
            EndFragment = _fragments.Count,
            Width = width,
            Height = style.Size * style.LineSpacing * largest * scale,
            CapitalHeight = actual.CapitalHeight * largest * scale,
        };
    }

    private int EndWithRoomFor(int start, float ellipsis, float scale, float width)
    {
        float used = ellipsis;
        int end = start;
        // Ignores word boundaries, so the cut may fall within a word. If no character fits beside
        // the ellipsis, the line consists of the ellipsis alone.
        while (end < _text.Length && _text[end] != '\n' && used + _widths[end] * scale <= width + Tolerance)
            used += _widths[end++] * scale;
        while (end > start && LineBreaks.IsSpace(_text[end - 1]))
            end--;
        return end;
    }

    private void AddFragment(TextPiece piece, int start, int end, float scale)
    {
        int from = Math.Max(start, piece.Start);
        int to = Math.Min(end, piece.End);
        (int firstGlyph, int endGlyph) = piece.Run.GlyphsOf(from - piece.Start, to - piece.Start);
        _fragments.Add(new TextFragment(piece.Run, firstGlyph, endGlyph, piece.Size * scale, from, to, piece.Part, piece.Level)
        {
            RunStart = piece.Start,
        });
    }

    /// <summary>Puts the pieces of a line into their visible order, from left to right.</summary>
    private void Reorder(int first)
    {
        byte highest = 0;
        for (int i = first; i < _fragments.Count; i++)
            highest = Math.Max(highest, _fragments[i].Level);
        // From the highest level down, each stretch of at least that level is reversed. Levels 0,
        // 1, 1, 0 for pieces a, B, C, d give a, C, B, d.
        for (int level = highest; level > 0; level--)
        {
            int from = first;
            while (from < _fragments.Count)
            {
                int to = from;
                while (to < _fragments.Count && _fragments[to].Level >= level)
                    to++;
                if (to - from > 1)
                    _fragments.Reverse(from, to - from);
                from = to + 1;
            }
        }
    }

    /// <summary>
    /// Places the pieces of a line one after another. Spaces at the end of the line stand beyond its edge, which is the left one in
    /// text that is read to the left.
    /// </summary>
    /// <returns>The width of the line, without those spaces.</returns>
    private float PlaceFragments(int first, float hanging, bool toTheLeft)
    {
        // In a line read to the left, the hanging spaces come first from the left. Starting at
        // minus their width puts the visible text at 0.
        float x = toTheLeft ? -hanging : 0;
        float width = -hanging;
        for (int i = first; i < _fragments.Count; i++)
        {
            TextFragment fragment = _fragments[i];
            fragment.X = x;
            // The list returns a copy of the struct, so the change has to be written back.
            _fragments[i] = fragment;
            x += fragment.Width;
            width += fragment.Width;
        }

        return width;
    }

    private float HangingSpaces(int start, int end)
    {
        float width = 0;
        while (end > start && LineBreaks.IsSpace(_text[end - 1]))
            width += _widths[--end];
        return width;
    }

    private static void PlaceLines(TextLine[] lines, TextFrame frame)
    {
        if (frame.Align is not (Align.Centre or Align.End))
            return;
        float width = frame.Width;
        if (float.IsPositiveInfinity(width))
        {
            width = 0;
            foreach (TextLine line in lines)
                width = Math.Max(width, line.Width);
        }

        for (int i = 0; i < lines.Length; i++)
            lines[i].X = (width - lines[i].Width) * (frame.Align == Align.Centre ? 0.5f : 1);
    }
}
