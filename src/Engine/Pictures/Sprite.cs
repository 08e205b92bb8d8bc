using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.Engine.Pictures;

/// <summary>Anything with a size of its own that can be drawn into a rectangle: a decoded picture, a vector drawing, an icon.</summary>
public abstract class Sprite : IDisposable
{
    [ThreadStatic] private static SKPaint? _tint;
    [ThreadStatic] private static Color? _lastTint;

    /// <summary>Its natural size, in canvas units.</summary>
    public abstract Vector2 Size { get; }

    /// <summary>Draws it into an area, multiplied by a colour; white changes nothing.</summary>
    public abstract void Draw(SKCanvas canvas, SKRect area, Color tint);

    /// <summary>Frees its memory.</summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);

    /// <summary>A paint that multiplies by the colour, or null for white.</summary>
    protected static SKPaint? TintPaint(Color tint)
    {
        if (tint == Color.White)
            return null;
        if (tint == _lastTint)
            return _tint;
        _tint ??= new SKPaint();
        _tint.ColorFilter?.Dispose();
        _tint.ColorFilter = tint with { A = 1 } == Color.White ? null : SKColorFilter.CreateBlendMode(tint with { A = 1 }, SKBlendMode.Modulate);
        _tint.Color = Color.White with { A = tint.A };
        _lastTint = tint;
        return _tint;
    }
}

/// <summary>A decoded picture.</summary>
public sealed class BitmapSprite(SKImage image) : Sprite
{
    private const float LeastSmooth = 0.6f;

    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    /// <summary>For pictures that are drawn much smaller than they are. Many times slower without a graphics card.</summary>
    private static readonly SKSamplingOptions _shrunk = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    /// <summary>The pixels.</summary>
    public SKImage Image { get; } = image;

    public override Vector2 Size => new(Image.Width, Image.Height);

    /// <summary>Decodes a png, jpg or webp; null when the bytes are none of them.</summary>
    public static BitmapSprite? Decode(ReadOnlySpan<byte> bytes)
    {
        using SKData data = SKData.CreateCopy(bytes);
        SKImage? image = SKImage.FromEncodedData(data);
        return image is null ? null : new BitmapSprite(image.ToRasterImage(ensurePixelData: true));
    }

    public override void Draw(SKCanvas canvas, SKRect area, Color tint)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        float scale = new Vector2(matrix.ScaleX, matrix.SkewY).Length() * area.Width / Image.Width;
        canvas.DrawImage(Image, area, scale < LeastSmooth ? _shrunk : _smooth, TintPaint(tint));
    }

    public override void Dispose()
    {
        Image.Dispose();
        base.Dispose();
    }
}
