using System.Collections.Concurrent;
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>
/// Parts that many drawings have in common, such as the light on every jersey. Gradients and blurs are what takes long in
/// a drawing, so they are kept as images, and a card is little more than flat colours between a few of them.
/// </summary>
internal static class SharedLayer
{
    private const long MostBytes = 96L << 20;

    private static readonly SKSamplingOptions _exact = new(SKFilterMode.Nearest);
    private static readonly ConcurrentDictionary<Key, Lazy<SKImage>> _layers = new();
    private static long _bytes;

    static SharedLayer() => Statics.OnReset(Forget);

    /// <summary>Draws a layer that has the units of the canvas. On a turned canvas it is drawn afresh.</summary>
    public static void Draw(SKCanvas canvas, Artwork layer)
    {
        SKMatrix matrix = canvas.TotalMatrix;
        if (matrix.SkewX != 0 || matrix.SkewY != 0 || matrix.ScaleX <= 0 || matrix.ScaleX != matrix.ScaleY)
        {
            // A layer of its own here too: what it leaves open must show what was drawn before.
            int turned = canvas.SaveLayer();
            layer.Draw(canvas);
            canvas.RestoreToCount(turned);
            return;
        }
        // Images fit pixel on pixel, so each belongs to a part of a pixel too. A card of one size has always the same.
        SKPoint corner = new(MathF.Floor(matrix.TransX), MathF.Floor(matrix.TransY));
        Key key = new(layer, matrix.ScaleX, new(matrix.TransX - corner.X, matrix.TransY - corner.Y));
        SKImage image = _layers.GetOrAdd(key, static k => new Lazy<SKImage>(k.Make)).Value;
        int saved = canvas.Save();
        canvas.ResetMatrix();
        canvas.DrawImage(image, corner.X - key.Margin, corner.Y - key.Margin, _exact);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Another thread may still draw with one of them, so their memory goes with the last reference.</summary>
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
