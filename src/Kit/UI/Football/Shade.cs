using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>Makes gradients for drawings. The caller disposes them.</summary>
internal static class Shade
{
    /// <summary>A gradient from one height to another.</summary>
    public static SKShader Down(float top, float foot, params ReadOnlySpan<(float At, Color Color)> stops)
    {
        (SKColorF[] colors, float[] places) = Split(stops);
        return SKShader.CreateLinearGradient(new(0, top), new(0, foot), colors, null, places, SKShaderTileMode.Clamp);
    }

    /// <summary>A gradient between two points of a box, given as shares of its sides. It is stretched like the box.</summary>
    public static SKShader Across(SKRect box, SKPoint from, SKPoint to, params ReadOnlySpan<(float At, Color Color)> stops)
    {
        (SKColorF[] colors, float[] places) = Split(stops);
        return SKShader.CreateLinearGradient(from, to, colors, null, places, SKShaderTileMode.Clamp, Stretch(box));
    }

    /// <summary>A gradient from a point outwards.</summary>
    public static SKShader Round(SKPoint middle, float radius, params ReadOnlySpan<(float At, Color Color)> stops)
    {
        (SKColorF[] colors, float[] places) = Split(stops);
        return SKShader.CreateRadialGradient(middle, radius, colors, null, places, SKShaderTileMode.Clamp);
    }

    /// <summary>A gradient from a point of a box outwards, given as shares of its sides. It is stretched like the box.</summary>
    public static SKShader Round(SKRect box, SKPoint middle, float radius, params ReadOnlySpan<(float At, Color Color)> stops)
    {
        (SKColorF[] colors, float[] places) = Split(stops);
        return SKShader.CreateRadialGradient(middle, radius, colors, null, places, SKShaderTileMode.Clamp, Stretch(box));
    }

    private static SKMatrix Stretch(SKRect box) => new(box.Width, 0, box.Left, 0, box.Height, box.Top, 0, 0, 1);

    private static (SKColorF[] Colors, float[] Places) Split(ReadOnlySpan<(float At, Color Color)> stops)
    {
        SKColorF[] colors = new SKColorF[stops.Length];
        float[] places = new float[stops.Length];
        for (int i = 0; i < stops.Length; i++)
            (places[i], colors[i]) = (stops[i].At, stops[i].Color);
        return (colors, places);
    }
}
