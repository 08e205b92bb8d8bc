using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The empty stadium, behind pages without content. It is dark, or has one floodlight on the button that leads on.</summary>
internal sealed class EmptyStadium : Element
{
    private const float Faintness = 0.8f, Horizon = 1150;

    /// <summary>
    /// The perspective of the yard marks: the distance of the nearest from the horizon, the factor from each to the next, and the ends.
    /// </summary>
    private const float Nearest = 678.8f, Nearer = 0.8874f, Farthest = 15, FarthestMark = 48;

    private static readonly Bowl _bowl = Bowl.Loading with { WallY = float.PositiveInfinity };

    private static readonly Floodlight _floodlight = new(new(960, 420), 29.25f)
    {
        Columns = 4,
        LampDistance = 32,
        LampRadius = 11,
        LampDegrees = 30,
        Halo = 0.62f,
        Strength = 0.25f,
        BeamLength = 860,
        BeamStart = 40,
        BeamEnd = 170,
    };

    /// <summary>The element that the floodlight shines on; null for a dark stadium.</summary>
    public Element? Light { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        const float drawnMiddle = 540;
        _bowl.Draw(canvas, Width / 2, lit: 0, Palette.Default_3.GetColor().Fade(Faintness));
        DrawField(canvas, Palette.Default_2.GetColor().Fade(Faintness));
        if (Light is not { Active: true })
            return;
        canvas.Translate(Width / 2 - drawnMiddle, 0);
        SKRect pool = new(140, 1086, 940, 1254);
        using (SKShader shine = Shade.Round(pool, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.26f)), (0.5f, Sketch.White(0.09f)), (1, Sketch.White(0)))) canvas.Fill(pool, shine);
        _floodlight.Draw(canvas);
    }

    /// <summary>Draws the lines of the field, with three pairs of hash marks between two of them.</summary>
    private void DrawField(SKCanvas canvas, Color color)
    {
        const float marksFromMiddle = 0.463f, markWidth = 0.1f, thickness = 0.0131f, thinnest = 2;
        float middle = Width / 2, below = Nearest;
        for (int i = 1; below > Farthest; i++, below *= Nearer)
        {
            SKPaint paint = Brush.Fill(color);
            float y = Horizon + below, height = Math.Max(thinnest, thickness * below);
            if (i % 4 == 0)
                canvas.DrawRect(0, y, Width, height, paint);
            else if (below > FarthestMark)
            {
                canvas.DrawRect(middle + marksFromMiddle * below, y, markWidth * below, height, paint);
                canvas.DrawRect(middle - (marksFromMiddle + markWidth) * below, y, markWidth * below, height, paint);
            }
        }
    }
}
