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

    public static int Bake(string content)
    {
        foreach (string drawing in Directory.GetFiles(Path.Combine(content, "drawings"), "scene-*.svg"))
        {
            using Svg.Skia.SKSvg svg = new();
            SKPicture picture = svg.Load(drawing) ?? throw new InvalidDataException($"{drawing} is no drawing.");
            using SKSurface surface = SKSurface.Create(new SKImageInfo(WidestCanvas, (int)picture.CullRect.Height));
            surface.Canvas.Translate((WidestCanvas - picture.CullRect.Width) / 2, 0);
            surface.Canvas.DrawPicture(picture);
            using SKImage image = surface.Snapshot();
            // What other things are seen through needs a format that knows of that.
            using SKPixmap pixels = image.PeekPixels();
            bool isSolid = pixels.GetPixelColor(0, 0).Alpha == byte.MaxValue;
            using SKData file = image.Encode(isSolid ? SKEncodedImageFormat.Jpeg : SKEncodedImageFormat.Webp, Quality);
            string name = Path.ChangeExtension(Path.GetFileName(drawing), isSolid ? ".jpg" : ".webp");
            File.WriteAllBytes(Path.Combine(Directory.CreateDirectory(Path.Combine(content, "scenes")).FullName, name), file.ToArray());
        }
        return 0;
    }
}
