/*
 * Draws a sports bottle in parts, so that GoodDrawing and Heap can put outlines and shines between
 * them. They move and scale the canvas first. Body, label and bolt cover one another, so they come
 * in that order.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>A sports bottle full of adrenaline, in a field of 60 × 120.</summary>
internal static class Bottle
{
    public static readonly SKPath Body = Sketch.Path("M4 46Q4 26 19 22V14H41V22Q56 26 56 46V110Q56 120 46 120H14Q4 120 4 110Z");

    private static readonly Color _bright = Color.Rgb(0xD4F45A);
    /// <summary>
    /// Static fields get their values from top to bottom, so Body and _bright must stay above this
    /// one.
    /// </summary>
    private static readonly SKShader _glass = Shade.Across(Body.Bounds, new(0, 0), new(1, 0),
        (0, Color.Rgb(0x8EA622)), (0.24f, Color.Rgb(0xF4FFC4)), (0.5f, _bright), (1, Color.Rgb(0x6E8412)));

    public static void DrawBody(SKCanvas canvas) => canvas.Fill(Body, _glass);

    public static void DrawCap(SKCanvas canvas) => canvas.DrawRoundRect(21, 0, 18, 16, 4, 4, Brush.Fill(Palette.Chalk));

    public static void DrawLabel(SKCanvas canvas) => canvas.DrawRect(4, 50, 52, 54, Brush.Fill(Palette.Ink));

    public static void DrawBolt(SKCanvas canvas) => canvas.Icon(IconShapes.Of(MaterialIconKind.LightningBolt), 7, 54, 46, _bright);
}
