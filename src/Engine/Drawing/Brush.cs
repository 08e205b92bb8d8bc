using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>
/// Paints for simple shapes. Each call returns the same object with other settings, so use it before the next call. That way drawing
/// makes no garbage.
/// </summary>
public static class Brush
{
    [ThreadStatic] private static SKPaint? _fill;
    [ThreadStatic] private static SKPaint? _shade;
    [ThreadStatic] private static SKPaint? _stroke;

    /// <summary>A paint that fills a shape with a colour.</summary>
    public static SKPaint Fill(ColorSetting color)
    {
        SKPaint paint = _fill ??= new SKPaint { IsAntialias = true };
        paint.ColorF = color.GetColor();
        return paint;
    }

    /// <summary>
    /// A paint that fills a shape with a gradient. It is dithered, because dark gradients would show rings. That is ten times as slow,
    /// so plain colours aren't.
    /// </summary>
    public static SKPaint Fill(SKShader gradient)
    {
        SKPaint paint = _shade ??= new SKPaint { IsAntialias = true, IsDither = true };
        paint.Shader = gradient;
        return paint;
    }

    /// <summary>A paint that draws an outline of this width.</summary>
    public static SKPaint Stroke(ColorSetting color, float width)
    {
        SKPaint paint = _stroke ??= new SKPaint { IsAntialias = true, IsStroke = true };
        paint.ColorF = color.GetColor();
        paint.StrokeWidth = width;
        return paint;
    }
}
