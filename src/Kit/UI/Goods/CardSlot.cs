/*
 * Draws a slab, a face, an edge and a plus over one another; the caller scales the canvas and
 * supplies the edge paint.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Goods;

/// <summary>An empty slot for a card, in a field of 100 × 140.</summary>
internal static class CardSlot
{
    private static readonly SKPath _plus = Sketch.Path("M44 48H56V64H72V76H56V92H44V76H28V64H44Z");

    public static void Draw(SKCanvas canvas, SKPaint edge)
    {
        // Reaches down to 144. An edge 4 wide ends at 140, so a dark rim shows below it.
        canvas.DrawRoundRect(0, 4, 100, 140, 8, 8, Brush.Fill(Color.Rgb(0x0D1322)));
        canvas.DrawRoundRect(2, 2, 96, 136, 7, 7, Brush.Fill(Color.Rgb(0x28344D)));
        canvas.DrawRoundRect(2, 2, 96, 136, 7, 7, edge);
        canvas.Fill(_plus, Palette.Chalk);
    }
}
