using Material.Icons;
using SkiaSharp;
using Zarn.Engine.Motion;

namespace Zarn.UI.Football;

/// <summary>A narrow field, seen from above, that shows how far an attack has come on its way to the right.</summary>
public sealed class DriveStrip : Element
{
    private const float StripWidth = 472, StripHeight = 24, EndZone = 56, Radius = 4, BallRadius = 20, BallIcon = 28;
    private const int Stripes = 10;

    private Color _defender;
    private Tween? _moving;

    public DriveStrip() => (Width, Height, Overhang) = (StripWidth, StripHeight, BallRadius);

    /// <summary>The position of the ball: 0 at the attack's own goal line, 1 at the opponent's.</summary>
    private float Ball { get; set => Redraw(ref field, value); }

    /// <summary>Shows the position of the ball, and the end zone in the defender's colours.</summary>
    public void Show(float ball, Kit defender)
    {
        _defender = defender.Jersey.Mix(Palette.Ink, 0.12f);
        _moving?.Kill();
        if (ActiveInTree)
            _moving = this.Animate(() => Ball, value => Ball = value, ball, Motions.Panel);
        else
            Ball = ball;
    }

    protected override void Draw(SKCanvas canvas)
    {
        const float grass = StripWidth - EndZone, stripe = grass / Stripes;
        int saved = canvas.Save();
        using (SKRoundRect outline = new(new SKRect(0, 0, StripWidth, StripHeight), Radius)) canvas.ClipRoundRect(outline, antialias: true);
        for (int i = 0; i < Stripes; i++)
            canvas.DrawRect(i * stripe, 0, stripe + 1, StripHeight, Brush.Fill(i % 2 == 0 ? FieldDrawing.Turf : FieldDrawing.Mown));
        canvas.DrawRect(grass, 0, EndZone, StripHeight, Brush.Fill(_defender));
        canvas.RestoreToCount(saved);
        float x = Ball * grass, y = StripHeight / 2;
        canvas.DrawCircle(x, y, BallRadius, Brush.Fill(Palette.Chalk));
        canvas.Icon(IconShapes.Of(MaterialIconKind.Football), x - BallIcon / 2, y - BallIcon / 2, BallIcon, Palette.Ink);
    }
}
