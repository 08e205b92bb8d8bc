using SkiaSharp;

namespace Zarn.UI.Numbers;

/// <summary>Draws marks along both edges of a bar, alternately short and long, like the yard lines of a field.</summary>
public static class YardMarks
{
    /// <summary>The width of a mark.</summary>
    public const float MarkWidth = 3;

    /// <summary>Draws the marks over a bar whose left part is filled.</summary>
    /// <param name="canvas">The canvas of the bar, whose upper left corner is at (0, 0).</param>
    /// <param name="width">The bar's width.</param>
    /// <param name="height">The bar's height.</param>
    /// <param name="filled">The end of the filled part.</param>
    /// <param name="distance">The distance between two marks; by default a twentieth of the bar.</param>
    /// <param name="shortMark">The height of short marks.</param>
    /// <param name="longMark">The height of long marks.</param>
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

    /// <summary>The colour of marks on the filled and on the empty part.</summary>
    public static ColorSetting ColorOn(bool filled) => filled ? Palette.Ink.Fade(0.4f) : Palette.Default_5;
}
