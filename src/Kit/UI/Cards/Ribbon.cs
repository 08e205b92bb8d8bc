using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The band that wraps round a card's left edge and so comes back on the right edge of the other side.</summary>
internal static class Ribbon
{
    /// <summary>How far it stands off the card.</summary>
    private const float Off = 10;
    private const float Notch = 16, Fold = 12;

    /// <summary>From the left edge to <paramref name="right"/>, where it ends in a notch.</summary>
    public static void Draw(SKCanvas canvas, Color color, float top, float foot, float right)
    {
        using SKPath fold = Sketch.Polygon(new(-Off, foot), new(0, foot + Fold), new(0, foot));
        canvas.Fill(fold, color.Mix(Palette.Ink, 0.6f));
        using SKPath band = Sketch.Polygon(new(-Off, top), new(right, top), new(right - Notch, (top + foot) / 2), new(right, foot), new(-Off, foot));
        canvas.Fill(band, color);
    }

    /// <summary>Upright strokes, to be counted.</summary>
    public static void DrawMarks(SKCanvas canvas, int count, float middle, float top, float width, float height, float gap, ColorSetting? color = null)
    {
        float left = middle - (count * (width + gap) - gap) / 2;
        SKPaint paint = Brush.Fill(color ?? Palette.Ink);
        for (int i = 0; i < count; i++)
            canvas.DrawRect(left + i * (width + gap), top, width, height, paint);
    }
}
