using System.Buffers;
using HarfBuzzSharp;
using SkiaSharp;

namespace Zarn.Engine.Text;

/// <summary>The glyphs of a piece of text in one face. Its measures are shares of the font size, so it can be used for all sizes.</summary>
internal sealed class GlyphRun
{
    private const int SizesKept = 4;

    private readonly ushort[] _glyphs;
    private readonly SKPoint[] _places;
    private readonly int[] _characters;
    private readonly int _length;
    private readonly (float Size, SKTextBlob Blob)[] _blobs = new (float, SKTextBlob)[SizesKept];
    private int _nextBlob;

    public GlyphRun(
        FontFace face, int length, ReadOnlySpan<GlyphInfo> infos, ReadOnlySpan<GlyphPosition> positions, float scale, bool rightToLeft)
    {
        Face = face;
        _length = length;
        RightToLeft = rightToLeft;
        _glyphs = new ushort[infos.Length];
        _places = new SKPoint[infos.Length];
        _characters = new int[infos.Length];
        Pens = new float[infos.Length + 1];
        float pen = 0;
        for (int i = 0; i < infos.Length; i++)
        {
            _glyphs[i] = (ushort)infos[i].Codepoint;
            _characters[i] = (int)infos[i].Cluster;
            _places[i] = new SKPoint(pen + positions[i].XOffset * scale, -positions[i].YOffset * scale);
            pen += positions[i].XAdvance * scale;
            Pens[i + 1] = pen;
        }
    }

    /// <summary>A picture that is set in a line like a character.</summary>
    public GlyphRun(FontFace face, SKPath picture, float width)
    {
        Face = face;
        Picture = picture;
        _length = 1;
        _glyphs = [0];
        _places = [default];
        _characters = [0];
        Pens = [0, width];
    }

    public FontFace Face { get; }

    public bool RightToLeft { get; }

    public SKPath? Picture { get; }

    public int GlyphCount => _glyphs.Length;

    public float Width => Pens[^1];

    /// <summary>The left edge of each glyph, and at the end the right edge of the run.</summary>
    public float[] Pens { get; }

    /// <summary>The first character of each glyph, counted from the beginning of the run's text.</summary>
    public ReadOnlySpan<int> Characters => _characters;

    /// <summary>The glyphs of a range of characters.</summary>
    public (int First, int End) GlyphsOf(int firstCharacter, int endCharacter)
    {
        int first = 0;
        while (first < _characters.Length && !Inside(_characters[first]))
            first++;
        int end = first;
        while (end < _characters.Length && Inside(_characters[end]))
            end++;
        return (first, end);

        bool Inside(int character) => character >= firstCharacter && character < endCharacter;
    }

    /// <summary>The place of a caret before a character. When several characters share a glyph, its width is divided between them.</summary>
    public float PenBefore(int character)
    {
        int start = 0;
        int end = _length;
        foreach (int first in _characters)
        {
            if (first <= character)
                start = Math.Max(start, first);
            else
                end = Math.Min(end, first);
        }

        (int firstGlyph, int endGlyph) = GlyphsOf(start, start + 1);
        float share = end > start ? Math.Clamp((character - start) / (float)(end - start), 0, 1) : 0;
        return RightToLeft
            ? float.Lerp(Pens[endGlyph], Pens[firstGlyph], share)
            : float.Lerp(Pens[firstGlyph], Pens[endGlyph], share);
    }

    /// <summary>Some glyphs in the form in which Skia draws them, the first one at 0. Null when there is nothing to draw.</summary>
    public SKTextBlob? Blob(int first, int end, float size)
    {
        if (first >= end || Picture is not null)
            return null;
        if (first > 0 || end < _glyphs.Length)
            return MakeBlob(first, end, size);

        lock (_blobs)
        {
            foreach ((float knownSize, SKTextBlob known) in _blobs)
            {
                if (knownSize == size)
                    return known;
            }

            SKTextBlob? made = MakeBlob(first, end, size);
            if (made is not null)
                _blobs[_nextBlob++ % SizesKept] = (size, made);
            return made;
        }
    }

    private SKTextBlob? MakeBlob(int first, int end, float size)
    {
        SKPoint[] places = ArrayPool<SKPoint>.Shared.Rent(end - first);
        for (int i = first; i < end; i++)
            places[i - first] = new SKPoint((_places[i].X - Pens[first]) * size, _places[i].Y * size);

        using SKFont font = Face.AtSize(size);
        using SKTextBlobBuilder builder = new();
        builder.AddPositionedRun(_glyphs.AsSpan(first, end - first), font, places.AsSpan(0, end - first));
        ArrayPool<SKPoint>.Shared.Return(places);
        return builder.Build();
    }
}
