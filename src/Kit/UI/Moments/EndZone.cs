using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>The scene of a touchdown: a lit end zone in the team's colour, from the wall of the stand to the goal line.</summary>
internal sealed class EndZone : Element
{
    private const float Depth = 280, WallHeight = 28, StripeAtWall = 100, StripeAtLine = 160;

    private readonly Color _color;

    /// <param name="color">The team's colour.</param>
    /// <param name="goalLine">The height of the goal line, from the top.</param>
    public EndZone(Color color, float goalLine)
    {
        _color = color;
        Place = Place.Top(goalLine - Depth, Depth);
    }

    protected override void Draw(SKCanvas canvas)
    {
        // The grass in front of it may shake, so the floor reaches a little below it.
        const float further = 40;
        using SKShader floor = Shade.Down(WallHeight, Depth, (0, _color.Mix(Palette.Ink, 0.6f)), (1, _color.Mix(Palette.Ink, 0.35f)));
        canvas.DrawRect(0, 0, Width, WallHeight, Brush.Fill(_color.Mix(Palette.Ink, 0.75f)));
        canvas.Fill(new SKRect(0, WallHeight, Width, Depth + further), floor);
        DrawStripes(canvas);
        GoalLight.Draw(canvas, Width, Depth, isBehind: true);
    }

    /// <summary>Draws stripes that fan out from the middle of the wall; every second one is a little lighter.</summary>
    private void DrawStripes(SKCanvas canvas)
    {
        float middle = Width / 2;
        int most = (int)(middle / StripeAtWall) + 1;
        for (int i = -most; i <= most; i += 2)
        {
            using SKPath stripe = Sketch.Polygon(
                new(middle + i * StripeAtWall, WallHeight), new(middle + (i + 1) * StripeAtWall, WallHeight),
                new(middle + (i + 1) * StripeAtLine, Depth), new(middle + i * StripeAtLine, Depth));
            canvas.Fill(stripe, Sketch.White(0.05f));
        }
    }
}

/// <summary>The goal line and the grass in front of it, down to the bottom of the window. It hides cards that haven't jumped up yet.</summary>
internal sealed class Turf : Element
{
    private const float LineHeight = 26;

    /// <param name="goalLine">The height of the goal line, from the top.</param>
    public Turf(float goalLine) => Place = Place.Fill(0, goalLine, 0, 0);

    protected override void Draw(SKCanvas canvas)
    {
        using SKShader grass = Shade.Down(0, Height, (0, Color.Rgb(0x14523A)), (1, Palette.Ink));
        canvas.Fill(new SKRect(0, 0, Width, Height), grass);
        canvas.DrawRect(0, 0, Width, LineHeight, Brush.Fill(Palette.Chalk));
        GoalLight.Draw(canvas, Width, 0, isBehind: false);
    }
}

/// <summary>Draws the pool of the floodlights' light around the goal line.</summary>
internal static class GoalLight
{
    private const float PoolWidth = 900, PoolAbove = 240, PoolBelow = 170;

    /// <param name="canvas">The canvas of the scene's part that is lit.</param>
    /// <param name="width">The width of the scene.</param>
    /// <param name="line">The height of the goal line, from the top of the canvas.</param>
    /// <param name="isBehind">Whether the light behind the line is drawn, or that in front of it.</param>
    public static void Draw(SKCanvas canvas, float width, float line, bool isBehind)
    {
        SKRect pool = new((width - PoolWidth) / 2, line - PoolAbove, (width + PoolWidth) / 2, line + PoolBelow);
        using SKShader light = Shade.Round(pool, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.28f)), (1, Sketch.White(0)));
        canvas.Fill(isBehind ? pool with { Bottom = line } : pool with { Top = line }, light);
    }
}
