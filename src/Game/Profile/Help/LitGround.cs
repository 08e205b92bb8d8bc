using SkiaSharp;

namespace Zarn.Profile.Help;

/// <summary>The ground of the help's pictures: night with a light from above. It is the same in the light look.</summary>
internal sealed class LitGround : NightLook
{
    private static readonly Color _top = Color.Rgb(0x25355F), _foot = Color.Rgb(0x17213A);

    public LitGround() => Children = [new Fade(_top, _foot) { Place = Place.Fill() }, new Beam { Place = Place.Fill() }];

    private sealed class Beam() : Fade(Palette.Chalk.Fade(0.24f))
    {
        private static readonly SKPath _shape = SKPath.ParseSvgPathData("M.33 0H.67L1 1H0Z");

        protected override void DrawShape(SKCanvas canvas, SKPaint paint) => canvas.DrawPath(_shape, paint);
    }
}
