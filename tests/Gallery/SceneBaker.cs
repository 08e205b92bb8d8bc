using SkiaSharp;

namespace Zarn.Gallery;

/// <summary>
/// Turns the big drawings of scenes into pictures, once: their blurs take seconds to draw, a picture takes milliseconds to
/// read. Run it with <c>bake</c> after changing a drawing.
/// </summary>
internal static class SceneBaker
{
    // In wide windows a scene shows more at both sides.
    private const int WidestCanvas = 1440;
    private const int Quality = 92;

    /// <summary>What fills a window with room for two screens is drawn larger there, and shows still more at its sides.</summary>
    private static readonly string[] _alsoWide = ["scene-tunnel"];

    public static int Bake(string content)
    {
        foreach (string drawing in Directory.GetFiles(Path.Combine(content, "drawings"), "scene-*.svg"))
        {
            string file = Path.Combine(Directory.CreateDirectory(Path.Combine(content, "scenes")).FullName, Path.GetFileNameWithoutExtension(drawing));
            Bake(drawing, WidestCanvas, 1, file);
            if (_alsoWide.Contains(Path.GetFileName(file)))
                Bake(drawing, 1800, 1.28f, $"{file}-wide");
        }
        return 0;
    }

    private static void Bake(string drawing, int width, float scale, string file)
    {
        using Svg.Skia.SKSvg svg = new();
        SKPicture picture = svg.Load(drawing) ?? throw new InvalidDataException($"{drawing} is no drawing.");
        using SKSurface surface = SKSurface.Create(new SKImageInfo((int)(scale * width), (int)(scale * picture.CullRect.Height)));
        surface.Canvas.Scale(scale);
        surface.Canvas.Translate((width - picture.CullRect.Width) / 2, 0);
        surface.Canvas.DrawPicture(picture);
        using SKImage image = surface.Snapshot();
        // What other things are seen through needs a format that knows of that.
        using SKPixmap pixels = image.PeekPixels();
        bool isSolid = pixels.GetPixelColor(0, 0).Alpha == byte.MaxValue;
        using SKData data = image.Encode(isSolid ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Webp, Quality);
        File.WriteAllBytes(Path.ChangeExtension(file, isSolid ? ".jpg" : ".webp"), data.ToArray());
    }
}
