/*
 * Paints the two slanted team areas of a score bug, each in its jersey colour under a white sheen
 * that fades downwards, with the emblem on top, and leaves the middle unpainted.
 */
using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The unchanging part of a score bug: both teams in their colours with their emblems, and room for the clock.</summary>
internal sealed record ScoreBugDrawing(Kit Road, Kit Home, SKSize Size, ScoreBugLayout Layout, bool WithTimeOuts) : Artwork
{
    public override SKSize Box => Size;

    public override void Draw(SKCanvas canvas)
    {
        // Each edge leans half the slope either way from its place at half height. In the large
        // layout at width 1000 the left one runs from 403 at the top to 359 at the bottom.
        float width = Size.Width, height = Size.Height, left = width / 2 - Layout.Clock, right = width / 2 + Layout.Clock, slope = Layout.Slope / 2;
        using SKPath road = Sketch.Polygon(new(0, 0), new(left + slope, 0), new(left - slope, height), new(0, height));
        using SKPath home = Sketch.Polygon(new(right + slope, 0), new(width, 0), new(width, height), new(right - slope, height));
        using SKShader light = Shade.Down(0, height, (0, Sketch.White(0.14f)), (1, Sketch.White(0)));
        DrawSide(road, Road, Layout.EmblemEdge);
        DrawSide(home, Home, width - Layout.EmblemEdge);

        void DrawSide(SKPath shape, Kit kit, float emblem)
        {
            canvas.Fill(shape, kit.Jersey);
            canvas.Fill(shape, light);
            canvas.Emblem(kit.Team.Emblem, emblem, WithTimeOuts ? Layout.EmblemTop : height / 2, Layout.Emblem, kit.Text);
        }
    }
}
