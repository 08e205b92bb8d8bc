using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Where a touchdown ends: the end zone in the colour of its side, from the wall of the stand to the goal line, with light on it.</summary>
internal sealed class EndZone : Element
{
    private const float Depth = 280, WallHeight = 28, StripeAtWall = 100, StripeAtLine = 160;

    private readonly Color _color;

    /// <param name="color">Of the side.</param>
    /// <param name="goalLine">How far down the goal line is.</param>
    public EndZone(Color color, float goalLine)
    {
        _color = color;
        Place = Place.Top(goalLine - Depth, Depth);
    }

    protected override void Draw(SKCanvas canvas)
    {
        // What lies before it may give way for a moment.
        const float further = 40;
        using SKShader floor = Shade.Down(WallHeight, Depth, (0, _color.Mix(Palette.Ink, 0.6f)), (1, _color.Mix(Palette.Ink, 0.35f)));
        canvas.DrawRect(0, 0, Width, WallHeight, Brush.Fill(_color.Mix(Palette.Ink, 0.75f)));
        canvas.Fill(new SKRect(0, WallHeight, Width, Depth + further), floor);
        DrawStripes(canvas);
        GoalLight.Draw(canvas, Width, Depth, isBehind: true);
    }

    /// <summary>They come nearer from the middle of the wall, every second a little lighter.</summary>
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

/// <summary>The goal line, and the grass before it down to the foot of the window. It hides what is still behind it.</summary>
internal sealed class Turf : Element
{
    private const float LineHeight = 26;

    /// <param name="goalLine">How far down it is.</param>
    public Turf(float goalLine) => Place = Place.Fill(0, goalLine, 0, 0);

    protected override void Draw(SKCanvas canvas)
    {
        using SKShader grass = Shade.Down(0, Height, (0, Color.Rgb(0x14523A)), (1, Palette.Ink));
        canvas.Fill(new SKRect(0, 0, Width, Height), grass);
        canvas.DrawRect(0, 0, Width, LineHeight, Brush.Fill(Palette.Chalk));
        GoalLight.Draw(canvas, Width, 0, isBehind: false);
    }
}

/// <summary>The floodlights' pool of light round the goal line.</summary>
internal static class GoalLight
{
    private const float PoolWidth = 900, PoolAbove = 240, PoolBelow = 170;

    /// <param name="canvas">On which the line lies.</param>
    /// <param name="width">Of the scene.</param>
    /// <param name="line">How far down the line is.</param>
    /// <param name="isBehind">Whether the part behind the line is drawn, or that before it.</param>
    public static void Draw(SKCanvas canvas, float width, float line, bool isBehind)
    {
        SKRect pool = new((width - PoolWidth) / 2, line - PoolAbove, (width + PoolWidth) / 2, line + PoolBelow);
        using SKShader light = Shade.Round(pool, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.28f)), (1, Sketch.White(0)));
        canvas.Fill(isBehind ? pool with { Bottom = line } : pool with { Top = line }, light);
    }
}
