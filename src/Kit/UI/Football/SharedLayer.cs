using System.Collections.Concurrent;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// Keeps images of the parts that many drawings share, such as the light on every jersey. Gradients and blurs take the most time in a
/// drawing, so with these images a card needs little more than some flat colours.
/// </summary>
internal static class SharedLayer
{
    private const long MostBytes = 96L << 20;

    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest);
    private static readonly ConcurrentDictionary<Key, Lazy<SKImage>> _layers = new();
    private static long _bytes;

    static SharedLayer() => Statics.OnReset(Forget);

    /// <summary>Draws a layer in the units of the canvas. If the canvas is rotated, the layer is drawn without an image.</summary>
    public static void Draw(SKCanvas canvas, Artwork layer)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX <= 0 || matrix.ScaleX != matrix.ScaleY)
        {
            // On a layer of its own, as otherwise parts that are cut out of it would also cut out what is below.
            int turned = canvas.SaveLayer();
            layer.Draw(canvas);
            canvas.RestoreToCount(turned);
            return;
        }
        // The image is drawn at whole pixels, so there is one for each fraction of a pixel at which the layer may stand. Cards of one size
        // always need the same.
        SKPoint corner = new(MathF.Floor(matrix.TransX), MathF.Floor(matrix.TransY));
        Key key = new(layer, matrix.ScaleX, new(matrix.TransX - corner.X, matrix.TransY - corner.Y));
        SKImage image = _layers.GetOrAdd(key, static k => new Lazy<SKImage>(k.Make)).Value;
        int saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, corner.X - key.Margin, corner.Y - key.Margin, _exact);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Forgets the images without disposing them, because another thread may still draw with one.</summary>
    private static void Forget()
    {
        _layers.Clear();
        _bytes = 0;
    }

    private sealed record Key(Artwork Layer, float Scale, SKPoint Offset)
    {
        public int Margin { get; } = (int)MathF.Ceiling(Layer.Overhang * Scale);

        public SKImage Make()
        {
            SKImageInfo info = new((int)MathF.Ceiling(Layer.Box.Width * Scale) + 1 + 2 * Margin, (int)MathF.Ceiling(Layer.Box.Height * Scale) + 1 + 2 * Margin);
            if (Interlocked.Add(ref _bytes, info.BytesSize64) > MostBytes)
                Forget();
            using SKSurface surface = SKSurface.Create(info);
            surface.Canvas.Translate(Margin + Offset.X, Margin + Offset.Y);
            surface.Canvas.Scale(Scale);
            Layer.Draw(surface.Canvas);
            return surface.Snapshot();
        }
    }
}
