/*
 * Draws a round picture on a 600 by 600 box: the team's home colour darkened towards the bottom, a
 * beam of fading white, and one thing in front. Draw clips to the circle, then passes the thing
 * picked by Number to DrawThing, which paints its layers and the team's emblem. ColorOf maps the
 * thing's colour roles to the team's colours, so one thing serves different teams.
 */
using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Avatars;

/// <summary>An avatar in a team's colours: a thing that its crowd brings to the game, under a floodlight.</summary>
/// <param name="Team">The team whose colours and emblem it has.</param>
/// <param name="Number">The number of the thing, from 1.</param>
public sealed record TeamAvatar(TeamLook Team, int Number) : Artwork
{
    private static readonly SKPath _circle = Sketch.Path("M0 300A300 300 0 1 0 600 300A300 300 0 1 0 0 300Z");
    private static readonly SKPath _beam = Sketch.Path("M204 0H396L600 600H0Z");

    public override SKSize Box => new(600, 600);

    public override void Draw(SKCanvas canvas) => canvas.Clipped(_circle, () =>
    {
        using SKShader ground = Shade.Down(0, 600, (0, Team.Home.Mix(Palette.Ink, 0.3f)), (1, Team.Home.Mix(Palette.Ink, 0.66f)));
        using SKShader light = Shade.Down(0, 600, (0, Sketch.White(0.34f)), (1, Sketch.White(0)));
        canvas.Fill(_circle, ground);
        canvas.Fill(_beam, light);
        // Number must lie between 1 and the length of the list; 1 takes entry 0.
        DrawThing(canvas, AvatarThing.All[Number - 1]);
    });

    private void DrawThing(SKCanvas canvas, AvatarThing thing)
    {
        const float middle = 300;
        canvas.Scale(thing.Scale, thing.Scale, middle, middle);
        using SKImageFilter shadow = SKImageFilter.CreateDropShadow(0, 16, 14, 14, Sketch.Ink(0.45f));
        using SKPaint together = new() { ImageFilter = shadow };
        // Shapes and emblem are gathered in one layer, so the shadow falls from their joint
        // outline, not from each shape onto the one below.
        canvas.SaveLayer(together);
        int saved = canvas.Save();
        canvas.RotateDegrees(thing.Turn, middle, middle);
        foreach (ThingLayer layer in thing.Layers)
        {
            if (layer.LineWidth > 0)
                canvas.RoundLine(layer.Shape, ColorOf(layer.Color), layer.LineWidth);
            else
                canvas.Fill(layer.Shape, ColorOf(layer.Color));
        }
        // Undoes only the turn: the emblem stays upright, and EmblemAt is measured on the unturned
        // thing.
        canvas.RestoreToCount(saved);
        canvas.Emblem(Team.Emblem, thing.EmblemAt.X, thing.EmblemAt.Y, thing.EmblemSize, ColorOf(thing.EmblemColor));
        canvas.Restore();
    }

    private Color ColorOf(ThingColor color) => color switch
    {
        ThingColor.Home => Team.Home,
        ThingColor.Away => Team.Away,
        ThingColor.AwayText => Team.AwayText,
        ThingColor.Accent => Team.Accent,
        ThingColor.Fold => Sketch.Ink(0.22f),
        _ => Palette.Chalk,
    };
}
