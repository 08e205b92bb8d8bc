using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>The marks along both edges of a bar, a short and a long one in turn, as on the field.</summary>
public static class YardMarks
{
    /// <summary>How thick a mark is.</summary>
    public const float MarkWidth = 3;

    /// <summary>Draws them over a bar whose left part is filled.</summary>
    /// <param name="canvas">Where the bar is drawn, its top left at (0, 0).</param>
    /// <param name="width">Length of the bar.</param>
    /// <param name="height">Height of the bar.</param>
    /// <param name="filled">Where the filled part ends.</param>
    /// <param name="distance">Between two marks; a twentieth of the bar unless given.</param>
    /// <param name="shortMark">Height of every other mark.</param>
    /// <param name="longMark">Height of the marks between them.</param>
    public static void Draw(SKCanvas canvas, float width, float height, float filled, float? distance = null, float shortMark = 5, float longMark = 8)
    {
        float step = distance ?? width / 20;
        if (step <= MarkWidth)
            return;
        int number = 1;
        for (float x = step; x < width - MarkWidth; x += step, number++)
        {
            float length = number % 2 == 0 ? longMark : shortMark;
            SKPaint paint = Brush.Fill(ColorOn(x < filled));
            canvas.DrawRect(x - MarkWidth / 2, 0, MarkWidth, length, paint);
            canvas.DrawRect(x - MarkWidth / 2, height - length, MarkWidth, length, paint);
        }
    }

    /// <summary>Their colour on what is filled, and on what isn't yet.</summary>
    public static ColorSetting ColorOn(bool filled) => filled ? Palette.Ink.Fade(0.4f) : Palette.Default_5;
}
