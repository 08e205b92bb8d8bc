/*
 * Draws a model picture and an artwork at the same size and fails if they differ by more than a
 * small share. Both go through Draw, so their bitmaps have equal sizes and can be compared byte by
 * byte.
 */
using SkiaSharp;
using Svg.Skia;
using Zarn.UI.Football;

namespace Zarn.Game.Tests.UI;

/// <summary>Compares the game's drawings with the hand-drawn pictures that they imitate.</summary>
internal static class HandDrawing
{
    /// <summary>The allowed difference. Edges may be off by a part of a pixel, and small pictures have more edges.</summary>
    private const double MostDifference = 0.005, MostDifferenceWhenSmall = 0.01;

    private const float Small = 400;

    public static void AssertFollowed(string name, Artwork artwork)
    {
        using SKSvg svg = new();
        SKPicture model = svg.Load(Path.Combine(Repository.Folder, "tests", "Game.Tests", "UI", "Drawings", $"{name}.svg"))!;
        float width = model.CullRect.Width;
        using SKBitmap expected = Draw(model.CullRect.Size, canvas => canvas.DrawPicture(model));
        using SKBitmap drawn = Draw(model.CullRect.Size, canvas =>
        {
            // Scales by the width alone, so an artwork with other proportions than its model shows
            // up as a difference.
            canvas.Scale(width / artwork.Box.Width);
            artwork.Draw(canvas);
        });
        double difference = Difference(expected.GetPixelSpan(), drawn.GetPixelSpan());
        Assert.True(difference < (width < Small ? MostDifferenceWhenSmall : MostDifference), $"{name} differs by {difference:P2}");
    }

    private static SKBitmap Draw(SKSize size, Action<SKCanvas> draw)
    {
        // Leaves room around the picture, so that anything drawn slightly outside its box is
        // compared too.
        const int margin = 16;
        SKBitmap bitmap = new(new SKImageInfo((int)size.Width + 2 * margin, (int)size.Height + 2 * margin));
        using SKCanvas canvas = new(bitmap);
        canvas.Clear();
        canvas.Translate(margin, margin);
        draw(canvas);
        return bitmap;
    }

    /// <summary>
    /// Gives the mean difference of all bytes, from 0 to 1: if a quarter of them were off by 255,
    /// it would be 0.25. Both spans must be equally long.
    /// </summary>
    private static double Difference(ReadOnlySpan<byte> a, ReadOnlySpan<byte> b)
    {
        long sum = 0;
        for (int i = 0; i < a.Length; i++)
            sum += Math.Abs(a[i] - b[i]);
        return sum / 255.0 / a.Length;
    }
}
