using SkiaSharp;
using Zarn.Engine.Pictures;

namespace Zarn.Game.Tests;

/// <summary>Pictures of a single colour, by which a test can tell them apart.</summary>
internal static class TestPicture
{
    public static byte[] Png(SKColor color)
    {
        using SKBitmap picture = new(8, 8);
        picture.Erase(color);
        using SKData png = picture.Encode(SKEncodedImageFormat.Png, 100);
        return png.ToArray();
    }

    /// <summary>The colour of a sprite; empty if it draws nothing.</summary>
    public static SKColor ColorOf(Sprite? sprite)
    {
        using SKBitmap seen = new(4, 4);
        using (SKCanvas canvas = new(seen))
            sprite?.Draw(canvas, new SKRect(0, 0, 4, 4), Color.White);
        return seen.GetPixel(2, 2);
    }
}
