using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>Paints for plain shapes. The one that a call gives is good until the next call, so drawing makes no garbage.</summary>
public static class Brush
{
    [ThreadStatic] private static SKPaint? _fill;
    [ThreadStatic] private static SKPaint? _shade;
    [ThreadStatic] private static SKPaint? _stroke;

    /// <summary>Fills a shape.</summary>
    public static SKPaint Fill(ColorSetting color)
    {
        SKPaint paint = _fill ??= new SKPaint { IsAntialias = true };
        paint.ColorF = color.GetColor();
        return paint;
    }

    /// <summary>Fills a shape with a gradient. It is dithered, or one would see rings in the dark; plain colours would take ten times as long so.</summary>
    public static SKPaint Fill(SKShader gradient)
    {
        SKPaint paint = _shade ??= new SKPaint { IsAntialias = true, IsDither = true };
        paint.Shader = gradient;
        return paint;
    }

    /// <summary>Follows an outline with a line of this width.</summary>
    public static SKPaint Stroke(ColorSetting color, float width)
    {
        SKPaint paint = _stroke ??= new SKPaint { IsAntialias = true, IsStroke = true };
        paint.ColorF = color.GetColor();
        paint.StrokeWidth = width;
        return paint;
    }
}
