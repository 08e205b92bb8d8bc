using SkiaSharp;

namespace Zarn.UI.Stadium;

/// <summary>
/// Draws pictures without edges, such as a night with its light, in a small size, and enlarges them. This looks the same, and takes a
/// fraction of the time.
/// </summary>
internal static class SoftPicture
{
    private const int Smaller = 4;

    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    /// <summary>Draws such a picture over the whole of an unrotated canvas with this size, in the canvas's own units.</summary>
    public static void DrawSoftly(this SKCanvas canvas, SKSize size, Action<SKCanvas> draw)
    {
        float scale = canvas.TotalMatrix.ScaleX / Smaller;
        SKImageInfo info = new((int)MathF.Ceiling(scale * size.Width) + 1, (int)MathF.Ceiling(scale * size.Height) + 1);
        using SKSurface surface = SKSurface.Create(info);
        surface.Canvas.Scale(scale);
        draw(surface.Canvas);
        using SKImage image = surface.Snapshot();
        canvas.DrawImage(image, SKRect.Create(0, 0, info.Width / scale, info.Height / scale), _smooth);
    }
}
