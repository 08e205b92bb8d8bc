using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Moments;

/// <summary>Where a touchdown ends: the end zone in the colour of its side, from the wall of the stand to the goal line, with light on it.</summary>
internal sealed class EndZone : Element
{
    private const float Depth = 280, WallHeight = 28, LineHeight = 26, StripeAtWall = 100, StripeAtLine = 160, PoolWidth = 900, PoolAbove = 240, PoolBelow = 170;

    private readonly Color _color;

    /// <param name="color">Of the side.</param>
    /// <param name="goalLine">How far down the goal line is.</param>
    public EndZone(Color color, float goalLine)
    {
        _color = color;
        Place = Place.Top(goalLine - Depth, Depth + LineHeight);
        Overhang = PoolBelow;
    }

    protected override void Draw(SKCanvas canvas)
    {
        using SKShader floor = Shade.Down(WallHeight, Depth, (0, _color.Mix(Palette.Ink, 0.6f)), (1, _color.Mix(Palette.Ink, 0.35f)));
        canvas.DrawRect(0, 0, Width, WallHeight, Brush.Fill(_color.Mix(Palette.Ink, 0.75f)));
        canvas.Fill(new SKRect(0, WallHeight, Width, Depth), floor);
        DrawStripes(canvas);
        canvas.DrawRect(0, Depth, Width, LineHeight, Brush.Fill(Palette.Chalk));
        SKRect pool = new((Width - PoolWidth) / 2, Depth - PoolAbove, (Width + PoolWidth) / 2, Depth + PoolBelow);
        using SKShader light = Shade.Round(pool, new(0.5f, 0.5f), 0.5f, (0, Sketch.White(0.28f)), (1, Sketch.White(0)));
        canvas.Fill(pool, light);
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
