using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>
/// A single line of text that may change in every frame without making garbage. Each character is drawn by itself, from saved glyphs.
/// </summary>
internal sealed class CounterText
{
    private GlyphRun[] _glyphs = [];
    private char[] _characters = [];
    private int _length;
    private float _size;

    public ReadOnlySpan<char> Characters => _characters.AsSpan(0, _length);

    public float Width { get; private set; }

    /// <summary>Sets the text. Returns false if it has characters that can't be drawn one by one.</summary>
    public bool Set(ReadOnlySpan<char> text, TextStyle style)
    {
        if (_characters.Length < text.Length)
        {
            _characters = new char[2 * text.Length];
            _glyphs = new GlyphRun[2 * text.Length];
        }

        FontFace face = style.Family.Face(style.Weight, style.Italic);
        _size = style.Size;
        _length = 0;
        Width = 0;
        for (int i = 0; i < text.Length; i++)
        {
            ReadOnlySpan<char> character = text.Slice(i, 1);
            GlyphRun? glyph = face.Known(character, equalDigits: true);
            if (glyph is null && (char.IsSurrogate(text[i]) || char.IsControl(text[i]) || !face.Holds(text[i])))
                return false;
            _glyphs[i] = glyph ?? face.Shape(character, equalDigits: true);
            Width += _glyphs[i].Width * _size;
        }

        text.CopyTo(_characters);
        _length = text.Length;
        return true;
    }

    public void Draw(SKCanvas canvas, float x, float baseline, float scale, Color color)
    {
        SKPaint paint = TextPaint.Of(color);
        int saved = canvas.Save();
        canvas.Translate(x, baseline);
        canvas.Scale(scale);
        float pen = 0;
        for (int i = 0; i < _length; i++)
        {
            GlyphRun glyph = _glyphs[i];
            if (glyph.Blob(0, glyph.GlyphCount, _size) is { } blob)
                canvas.DrawText(blob, pen, 0, paint);
            pen += glyph.Width * _size;
        }

        canvas.RestoreToCount(saved);
    }
}
