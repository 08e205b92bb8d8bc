using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>
/// Paints for plain shapes. The one that a call gives is good until the next call, so drawing makes no garbage. Gradients and soft
/// shadows are dithered, or one would see rings in the dark.
/// </summary>
public static class Brush
{
    [ThreadStatic] private static SKPaint? _fill;
    [ThreadStatic] private static SKPaint? _stroke;

    /// <summary>Fills a shape.</summary>
    public static SKPaint Fill(ColorSetting color)
    {
        SKPaint paint = _fill ??= new SKPaint { IsAntialias = true, IsDither = true };
        paint.ColorF = color.GetColor();
        return paint;
    }

    /// <summary>Follows an outline with a line of this width.</summary>
    public static SKPaint Stroke(ColorSetting color, float width)
    {
        SKPaint paint = _stroke ??= new SKPaint { IsAntialias = true, IsDither = true, IsStroke = true };
        paint.ColorF = color.GetColor();
        paint.StrokeWidth = width;
        return paint;
    }
}
