using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>
/// A text that has been set: its size, its lines, and what stands where. It has no colour yet. It measures from the top
/// of the first line's capitals to the last baseline, because that is how texts are placed; what hangs lower sticks out.
/// </summary>
public sealed partial class TextLayout
{
    private readonly string _text;
    private readonly TextLine[] _lines;
    private readonly TextFragment[] _fragments;
    private readonly TextStyle _style;

    public TextLayout(MarkedText text, TextStyle style, TextFrame frame)
    {
        _text = text.Characters;
        _style = style;
        (_lines, _fragments, Scale, IsCut) = Typesetter.OfThisThread.Set(text, style, frame);
        foreach (TextLine line in _lines)
            Width = Math.Max(Width, line.Width);
    }

    /// <summary>
    /// Loads the usual fonts and all that sets them, which takes a moment the first time. Meant for another thread while the
    /// window opens.
    /// </summary>
    public static void Prepare()
    {
        foreach (TextStyle style in (TextStyle[])[TextStyle.Title, TextStyle.Body, TextStyle.Lead, TextStyle.Button])
            _ = new TextLayout(MarkedText.Parse("<b>Ready</b> 1"), style, new TextFrame(100, MaxLines: 1, SmallestScale: TextFrame.UsualShrinking));
    }

    /// <summary>The width of the longest line.</summary>
    public float Width { get; }

    /// <summary>From the top of the first capitals to the last baseline.</summary>
    public float Height => _lines[^1].Baseline;

    /// <summary>Less than 1 if the text had to shrink.</summary>
    public float Scale { get; }

    /// <summary>Does it end with "…" for want of room?</summary>
    public bool IsCut { get; }

    public int LineCount => _lines.Length;

    /// <summary>Does a line begin in the middle of a word?</summary>
    public bool BreaksWords => _lines.Skip(1).Any(line => !LineBreaks.IsAllowedAfter(_text, line.Start - 1));

    public float LineHeight => _lines[0].Height;

    /// <summary>The index of a line's first character; for a line that doesn't exist, the text's length.</summary>
    public int FirstCharacterOf(int line) => line < _lines.Length ? _lines[line].Start : _text.Length;

    /// <summary>Where a caret before this character stands.</summary>
    public TextCaret CaretAt(int index)
    {
        int number = _lines.Length - 1;
        while (number > 0 && _lines[number].Start > index)
            number--;
        ref readonly TextLine line = ref _lines[number];
        return new TextCaret(line.X + CaretInLine(line, index), line.Baseline, number);
    }

    /// <summary>The character before which a caret comes to stand when this point is pressed.</summary>
    public int IndexAt(float x, float y)
    {
        ref readonly TextLine line = ref _lines[LineAt(y)];
        int nearest = line.Start;
        float distance = float.PositiveInfinity;
        for (int at = line.Start; at <= line.End; at += at < line.End ? StringInfo.GetNextTextElementLength(_text.AsSpan(at)) : 1)
        {
            float away = Math.Abs(line.X + CaretInLine(line, at) - x);
            if (away < distance)
                (nearest, distance) = (at, away);
        }

        return nearest;
    }

    /// <summary>The link under a point, or null.</summary>
    internal TextPart? LinkAt(float x, float y)
    {
        ref readonly TextLine line = ref _lines[LineAt(y)];
        float middle = line.Baseline - line.CapitalHeight / 2;
        if (Math.Abs(y - middle) > Math.Max(line.Height, line.CapitalHeight) / 2)
            return null;
        for (int i = line.FirstFragment; i < line.EndFragment; i++)
        {
            ref readonly TextFragment fragment = ref _fragments[i];
            float left = line.X + fragment.X;
            if (x >= left && x < left + fragment.Width)
                return fragment.Part is { Link: not null } link ? link : null;
        }

        return null;
    }

    /// <summary>Where a part stands, in as many lines as it takes: as high as the capitals.</summary>
    internal IEnumerable<Area> AreasOf(TextPart part)
    {
        foreach (TextLine line in _lines)
        {
            Area? area = null;
            for (int i = line.FirstFragment; i < line.EndFragment; i++)
            {
                TextFragment fragment = _fragments[i];
                if (fragment.Part != part)
                    continue;
                float left = line.X + fragment.X;
                Area own = new(left, line.Baseline - line.CapitalHeight, left + fragment.Width, line.Baseline);
                area = area?.Join(own) ?? own;
            }
            if (area is { } found)
                yield return found;
        }
    }

    private int LineAt(float y)
    {
        int number = 0;
        while (number + 1 < _lines.Length && y > (_lines[number].Baseline + _lines[number + 1].Baseline - _lines[number + 1].CapitalHeight) / 2)
            number++;
        return number;
    }

    private float CaretInLine(in TextLine line, int index)
    {
        for (int i = line.FirstFragment; i < line.EndFragment; i++)
        {
            ref readonly TextFragment fragment = ref _fragments[i];
            if (index >= fragment.Start && index < fragment.End)
                return fragment.CaretBefore(index);
        }

        // Behind the last character: at the side of it where reading ends.
        for (int i = line.FirstFragment; i < line.EndFragment; i++)
        {
            ref readonly TextFragment fragment = ref _fragments[i];
            if (fragment.End == Math.Min(index, line.End) && fragment.Start < fragment.End)
                return fragment.CaretBefore(fragment.End);
        }

        return 0;
    }
}

/// <summary>A place between two characters: where it is, and in which line.</summary>
public readonly record struct TextCaret(float X, float Baseline, int Line);
