using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>Draws the text. Makes no garbage after the first time.</summary>
public sealed partial class TextLayout
{
    /// <summary>Draws the text with its upper left corner at this point.</summary>
    /// <param name="links">The colour of links without a colour tag; null for that of the text.</param>
    public void Draw(SKCanvas canvas, float x, float y, Color color, TextEffects? effects = null, Color? links = null)
    {
        SKPaint paint = TextPaint.Of(color);
        if (effects?.ShadowColor.GetColor() is { A: > 0 } shadow)
        {
            paint.ColorF = shadow.Fade(color.A);
            paint.MaskFilter = effects.Blur;
            DrawFragments(canvas, x + effects.ShadowOffset.X, y + effects.ShadowOffset.Y, paint);
            paint.MaskFilter = null;
        }

        if (effects is { OutlineWidth: > 0 })
        {
            paint.ColorF = effects.OutlineColor.GetColor().Fade(color.A);
            paint.Style = SKPaintStyle.Stroke;
            paint.StrokeWidth = 2 * effects.OutlineWidth;
            DrawFragments(canvas, x, y, paint);
            paint.Style = SKPaintStyle.Fill;
        }

        paint.ColorF = color;
        DrawFragments(canvas, x, y, paint, color, links ?? color);
    }

    /// <summary>Draws the text with any paint, such as a gradient or an outline. Colours in the text are ignored.</summary>
    public void Draw(SKCanvas canvas, float x, float y, SKPaint paint) =>
        DrawFragments(canvas, x, y, paint);

    /// <param name="color">The text's colour, if parts may have colours of their own; null to use the paint as it is.</param>
    private void DrawFragments(SKCanvas canvas, float x, float y, SKPaint paint, Color? color = null, Color links = default)
    {
        foreach (ref readonly TextLine line in _lines.AsSpan())
        {
            for (int i = line.FirstFragment; i < line.EndFragment; i++)
            {
                ref TextFragment fragment = ref _fragments[i];
                // The "…" at the end belongs to no part, and gets the colour of the text before it.
                if (color is { } usual && fragment.Part is { } part)
                    paint.ColorF = part.Color?.GetColor().Fade(usual.A) ?? (part.Link is null ? usual : links);
                float left = x + line.X + fragment.X;
                DrawFragment(canvas, left, y + line.Baseline, ref fragment, paint);
                // Lines under or through the text end at the last word, not at the spaces after it.
                DrawRules(canvas, left, Math.Clamp(line.Width - fragment.X, 0, fragment.Width), y + line.Baseline, fragment, paint);
            }
        }
    }

    private static void DrawFragment(SKCanvas canvas, float x, float baseline, ref TextFragment fragment, SKPaint paint)
    {
        FontFace face = fragment.Run.Face;
        if (fragment.Run.Picture is { } picture)
        {
            float side = fragment.Width;
            canvas.Save();
            canvas.Translate(x, baseline - (face.CapitalHeight * fragment.Size + side) / 2);
            canvas.Scale(side / IconShapes.Field);
            canvas.DrawPath(picture, paint);
            canvas.Restore();
            return;
        }

        if (fragment.Blob is { } blob)
            canvas.DrawText(blob, x, baseline, paint);
    }

    private void DrawRules(SKCanvas canvas, float left, float width, float baseline, in TextFragment fragment, SKPaint paint)
    {
        FontFace face = fragment.Run.Face;
        float height = face.UnderlineHeight * fragment.Size;
        if (_style.Underlined || fragment.Part is { Underlined: true })
            canvas.DrawRect(left, baseline + face.UnderlineTop * fragment.Size, width, height, paint);
        if (_style.StruckThrough)
            canvas.DrawRect(left, baseline - (face.CapitalHeight * fragment.Size + height) / 2, width, height, paint);
    }
}
