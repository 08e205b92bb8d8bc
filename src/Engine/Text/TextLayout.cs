using System.Globalization;

namespace Zarn.Engine.Text;

/// <summary>
/// A text that has been laid out: its size, its lines and the place of each character. It has no colour. Its height is measured from
/// the top of the first line's capitals to the last baseline, because texts are placed by that; descenders reach further down.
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

    /// <summary>Loads the usual fonts, which takes a moment the first time. Call it on another thread while the window opens.</summary>
    public static void Prepare()
    {
        foreach (TextStyle style in (TextStyle[])[TextStyle.Title, TextStyle.Body, TextStyle.Lead, TextStyle.Button])
            _ = new TextLayout(MarkedText.Parse("<b>Ready</b> 1"), style, new TextFrame(100, MaxLines: 1, SmallestScale: TextFrame.UsualShrinking));
    }

    /// <summary>The width of the longest line.</summary>
    public float Width { get; }

    /// <summary>From the top of the first capitals to the last baseline.</summary>
    public float Height => _lines[^1].Baseline;

    /// <summary>Less than 1 if the text was shrunk.</summary>
    public float Scale { get; }

    /// <summary>Whether the text was cut and ends with "…".</summary>
    public bool IsCut { get; }

    public int LineCount => _lines.Length;

    /// <summary>Whether a word is divided between two lines.</summary>
    public bool BreaksWords => _lines.Skip(1).Any(line => !LineBreaks.IsAllowedAfter(_text, line.Start - 1));

    public float LineHeight => _lines[0].Height;

    /// <summary>The index of a line's first character; the text's length if there is no such line.</summary>
    public int FirstCharacterOf(int line) => line < _lines.Length ? _lines[line].Start : _text.Length;

    /// <summary>The place of a caret before this character.</summary>
    public TextCaret CaretAt(int index)
    {
        int number = _lines.Length - 1;
        while (number > 0 && _lines[number].Start > index)
            number--;
        ref readonly TextLine line = ref _lines[number];
        return new TextCaret(line.X + CaretInLine(line, index), line.Baseline, number);
    }

    /// <summary>The character before which the caret goes when this point is pressed.</summary>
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

    /// <summary>The link at a point, or null.</summary>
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

    /// <summary>The areas of a part, one for each of its lines, as high as the capitals.</summary>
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

        // After the last character, the caret is at the side where the last fragment's reading ends.
        for (int i = line.FirstFragment; i < line.EndFragment; i++)
        {
            ref readonly TextFragment fragment = ref _fragments[i];
            if (fragment.End == Math.Min(index, line.End) && fragment.Start < fragment.End)
                return fragment.CaretBefore(fragment.End);
        }

        return 0;
    }
}

/// <summary>The place of a caret, and the line that it is in.</summary>
public readonly record struct TextCaret(float X, float Baseline, int Line);
