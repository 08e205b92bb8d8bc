using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Cards;

/// <summary>The band around a card's left edge. On the back it is therefore on the right.</summary>
internal static class Ribbon
{
    /// <summary>How far the band stands out from the card.</summary>
    private const float Off = 10;
    private const float Notch = 16, Fold = 12;

    /// <summary>Draws the band from the left edge to <paramref name="right"/>, where it ends in a notch.</summary>
    public static void Draw(SKCanvas canvas, Color color, float top, float foot, float right)
    {
        using SKPath fold = Sketch.Polygon(new(-Off, foot), new(0, foot + Fold), new(0, foot));
        canvas.Fill(fold, color.Mix(Palette.Ink, 0.6f));
        using SKPath band = Sketch.Polygon(new(-Off, top), new(right, top), new(right - Notch, (top + foot) / 2), new(right, foot), new(-Off, foot));
        canvas.Fill(band, color);
    }

    /// <summary>Draws the upright strokes that mark the kind by their number.</summary>
    public static void DrawMarks(SKCanvas canvas, int count, float middle, float top, float width, float height, float gap, ColorSetting? color = null)
    {
        float left = middle - (count * (width + gap) - gap) / 2;
        SKPaint paint = Brush.Fill(color ?? Palette.Ink);
        for (int i = 0; i < count; i++)
            canvas.DrawRect(left + i * (width + gap), top, width, height, paint);
    }
}
