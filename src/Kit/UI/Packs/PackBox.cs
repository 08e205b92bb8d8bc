/*
 * Draws a box of packs from back to front: the dark inside, the packs, then the carton, which
 * covers whatever reaches below its rim. The carton's colours are painted beyond its outline and
 * clipped to it.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Packs;

/// <summary>An open box in the colours of a game's two teams, with three to five packs in it.</summary>
public sealed record PackBox(TeamLook Home, TeamLook Away, Foil Foil, int Packs) : Artwork
{
    private const float PackWidth = 196, Inset = 44, Step = 16;

    private static readonly SKPath _carton = Sketch.Path("M20 250H580L556 704Q555 716 543 716H57Q45 716 44 704Z");
    private static readonly SKPath _homeSide = Sketch.Path("M0 240H372L262 720H0Z"), _slash = Sketch.Path("M372 240H404L294 720H262Z");

    public override SKSize Box => new(600, 720);

    public override void Draw(SKCanvas canvas)
    {
        canvas.DrawRect(36, 176, 528, 124, Brush.Fill(Home.Home.Mix(Palette.Ink, 0.72f)));
        PackDrawing pack = new(new PackLook(Foil, new LeagueBand()), IsLarge: false);
        // The packs spread between the insets: three are 316 / 2 = 158 apart, at 44, 202 and 360,
        // so the last ends at 556, again 44 from the edge. Max prevents a division by zero for a
        // single pack.
        float distance = (Box.Width - 2 * Inset - PackWidth) / Math.Max(1, Packs - 1);
        for (int i = 0; i < Packs; i++)
            pack.DrawAt(canvas, Inset + i * distance, i % 2 * Step, PackWidth);
        canvas.Clipped(_carton, () => DrawCarton(canvas));
    }

    private void DrawCarton(SKCanvas canvas)
    {
        SKRect front = new(0, 240, 600, 720);
        canvas.DrawRect(front, Brush.Fill(Away.Away));
        canvas.Fill(_homeSide, Home.Home);
        canvas.Fill(_slash, Palette.Ink);
        using SKShader light = Shade.Down(front.Top, front.Bottom, (0, Sketch.White(0.16f)), (1, Sketch.White(0)));
        // The light goes over the team colours but under the emblems, so it doesn't make them
        // paler.
        canvas.Fill(front, light);
        canvas.DrawRect(0, 250, 600, 12, Brush.Fill(Sketch.White(0.35f)));
        canvas.Emblem(Home.Emblem, 172, 486, 210, Home.HomeText);
        canvas.Emblem(Away.Emblem, 440, 486, 210, Away.AwayText);
    }
}
