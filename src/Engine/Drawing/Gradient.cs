using SkiaSharp;

namespace Zarn.Engine.Drawing;

/// <summary>
/// Fills an element with one colour that turns into another, or into nothing when there is no second one. Named colours follow the
/// theme.
/// </summary>
public abstract class Gradient(ColorSetting from, ColorSetting? to) : Element
{
    private SKShader? _shader;
    private (Color From, Color To) _shaded;

    /// <summary>Makes the gradient in a square of 1 × 1, which is then stretched over the element.</summary>
    protected abstract SKShader Shade(Color from, Color to);

    /// <summary>Draws the shape to fill, in a square of 1 × 1.</summary>
    protected abstract void DrawShape(SKCanvas canvas, SKPaint paint);

    protected internal override void Draw(SKCanvas canvas)
    {
        Color first = from.GetColor();
        (Color From, Color To) now = (first, to?.GetColor() ?? first.Fade(0));
        if (_shader is null || _shaded != now)
        {
            _shader?.Dispose();
            _shader = Shade(now.From, now.To);
            _shaded = now;
        }
        canvas.Scale(Width, Height);
        DrawShape(canvas, Brush.Fill(_shader));
    }

    protected override void OnDestroyed()
    {
        _shader?.Dispose();
        _shader = null;
        base.OnDestroyed();
    }
}

/// <summary>A gradient from the top to the bottom of the element.</summary>
public class Fade(ColorSetting top, ColorSetting? foot = null) : Gradient(top, foot)
{
    /// <summary>Whether it goes from the bottom to the top instead.</summary>
    public bool Upwards { get; init; }

    protected override SKShader Shade(Color from, Color to) => SKShader.CreateLinearGradient(new(0, Upwards ? 1 : 0), new(0, Upwards ? 0 : 1), [from, to], SKShaderTileMode.Clamp);

    protected override void DrawShape(SKCanvas canvas, SKPaint paint) => canvas.DrawRect(0, 0, 1, 1, paint);
}

/// <summary>A soft light: full in the middle of the element, nothing at its edge.</summary>
public sealed class Glow(ColorSetting color) : Gradient(color, null)
{
    protected override SKShader Shade(Color from, Color to) => SKShader.CreateRadialGradient(new(0.5f, 0.5f), 0.5f, [from, to], SKShaderTileMode.Clamp);

    protected override void DrawShape(SKCanvas canvas, SKPaint paint) => canvas.DrawOval(new SKRect(0, 0, 1, 1), paint);
}
