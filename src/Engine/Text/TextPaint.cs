using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Text;

/// <summary>The paint that all texts share. Code that changes more than its colour must undo that.</summary>
internal static class TextPaint
{
    [ThreadStatic]
    private static SKPaint? _shared;

    public static SKPaint Of(Color color)
    {
        SKPaint paint = _shared ??= new SKPaint { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
        paint.ColorF = color;
        return paint;
    }
}
