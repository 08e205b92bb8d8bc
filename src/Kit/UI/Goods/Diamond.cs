using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>A cut diamond in a field of 100 × 100.</summary>
internal static class Diamond
{
    public static readonly SKPath Outline = Sketch.Path("M22 4H78L100 36L50 100L0 36Z");

    private static readonly (SKPath Shape, Color Color)[] _facets =
    [
        (Sketch.Path("M22 4H50L30 36Z"), Color.Rgb(0xD9F6FF)),
        (Sketch.Path("M22 4L0 36H30Z"), Color.White),
        (Sketch.Path("M50 4L30 36H70Z"), Color.Rgb(0xA9EAFF)),
        (Sketch.Path("M50 4H78L70 36Z"), Color.Rgb(0x6CCBEE)),
        (Sketch.Path("M78 4L100 36H70Z"), Color.Rgb(0x3FA3CC)),
        (Sketch.Path("M0 36H30L50 100Z"), Color.Rgb(0x8FE3FF)),
        (Sketch.Path("M30 36H70L50 100Z"), Color.Rgb(0x4DB4DC)),
        (Sketch.Path("M70 36H100L50 100Z"), Color.Rgb(0x1F7BA3)),
    ];

    /// <param name="overlap">The width of the line by which the facets overlap, so that nothing shines through between them.</param>
    public static void Draw(SKCanvas canvas, float overlap)
    {
        foreach ((SKPath shape, Color color) in _facets)
        {
            canvas.Fill(shape, color);
            canvas.DrawPath(shape, Brush.Stroke(color, overlap));
        }
    }
}
