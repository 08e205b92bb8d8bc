using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>One line of a text that has been laid out.</summary>
internal struct TextLine
{
    public int Start;
    public int End;
    public int FirstFragment;
    public int EndFragment;
    public float X;
    public float Baseline;
    public float Height;
    public float CapitalHeight;

    /// <summary>Without the spaces at its end.</summary>
    public float Width;
}

/// <summary>A piece of a line that is drawn at once.</summary>
internal record struct TextFragment(
    GlyphRun Run, int FirstGlyph, int EndGlyph, float Size, int Start, int End, TextPart? Part, byte Level)
{
    private SKTextBlob? _blob;

    /// <summary>The index in the whole text at which the run begins.</summary>
    public int RunStart { get; init; }

    /// <summary>Distance from the left end of the line.</summary>
    public float X { get; set; }

    public readonly float Width => (Run.Pens[EndGlyph] - Run.Pens[FirstGlyph]) * Size;

    public SKTextBlob? Blob => _blob ??= Run.Blob(FirstGlyph, EndGlyph, Size);

    /// <summary>The place of a caret before this character, from the left end of the line.</summary>
    public readonly float CaretBefore(int index) =>
        X + (Run.PenBefore(index - RunStart) - Run.Pens[FirstGlyph]) * Size;
}
