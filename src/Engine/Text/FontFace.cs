using HarfBuzzSharp;
using SkiaSharp;
using SkiaSharp.HarfBuzz;
using Buffer = HarfBuzzSharp.Buffer;

namespace Zarn.Engine.Text;

/// <summary>One face of a font: its measures, and the glyphs for any text. Thread-safe.</summary>
internal sealed class FontFace
{
    private const float SlantOfUprightFaces = -0.2f;

    private static readonly Feature[] _equalDigits = [new(Tag.Parse("tnum"), 1)];
    private static readonly Feature[] _noFeatures = [];
    private static readonly Language _anyLanguage = new("en");

    [ThreadStatic]
    private static Buffer? _buffer;

    private readonly Lazy<Font> _shaper;
    private readonly RunCache _runs = new();
    private readonly RunCache _runsWithEqualDigits = new();
    private readonly RunCache _runsToTheLeft = new();
    private readonly float _slant;

    public FontFace(SKTypeface typeface, bool slanted)
    {
        Typeface = typeface;
        _slant = slanted ? SlantOfUprightFaces : 0;
        _shaper = new Lazy<Font>(OpenForShaping);
        using SKFont font = new(typeface, size: 1);
        SKFontMetrics metrics = font.Metrics;
        CapitalHeight = metrics.CapHeight > 0 ? metrics.CapHeight : -metrics.Ascent * 0.75f;
        UnderlineTop = metrics.UnderlinePosition ?? 0.12f;
        UnderlineHeight = metrics.UnderlineThickness is > 0 and float height ? height : 0.06f;
    }

    public SKTypeface Typeface { get; }

    /// <summary>The height of capitals. Like all measures here, a share of the font's size.</summary>
    public float CapitalHeight { get; }

    public float UnderlineTop { get; }

    public float UnderlineHeight { get; }

    public bool Holds(int codePoint) => _shaper.Value.TryGetNominalGlyph(codePoint, out _);

    /// <summary>The glyphs of a text, if they have been worked out before; otherwise null.</summary>
    public GlyphRun? Known(ReadOnlySpan<char> text, bool equalDigits) =>
        (equalDigits ? _runsWithEqualDigits : _runs).Find(text);

    /// <summary>Works out the glyphs of a text. The text must have a single direction and no line ends.</summary>
    public GlyphRun Shape(ReadOnlySpan<char> text, bool equalDigits, bool rightToLeft = false)
    {
        RunCache runs = rightToLeft ? _runsToTheLeft : equalDigits ? _runsWithEqualDigits : _runs;
        if (runs.Find(text) is { } known)
            return known;

        Buffer buffer = _buffer ??= new Buffer();
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        buffer.Direction = rightToLeft ? Direction.RightToLeft : Direction.LeftToRight;
        buffer.Language = _anyLanguage;
        _shaper.Value.Shape(buffer, equalDigits ? _equalDigits : _noFeatures);

        GlyphRun run = new(this, text.Length, buffer.GetGlyphInfoSpan(), buffer.GetGlyphPositionSpan(), 1f / Typeface.UnitsPerEm, rightToLeft);
        runs.Add(text, run);
        return run;
    }

    /// <summary>The face as a Skia font in a size. The caller must dispose of it.</summary>
    public SKFont AtSize(float size) => new(Typeface, size, scaleX: 1, skewX: _slant)
    {
        Edging = SKFontEdging.Antialias,
        Hinting = SKFontHinting.None,
        LinearMetrics = true,
        Subpixel = true,
    };

    private Font OpenForShaping()
    {
        // The blob uses the stream's memory, and closes the stream when the face is disposed.
        using Blob blob = Typeface.OpenStream(out int index).ToHarfBuzzBlob();
        using Face face = new(blob, index);
        Font font = new(face);
        font.SetScale(Typeface.UnitsPerEm, Typeface.UnitsPerEm);
        return font;
    }
}
