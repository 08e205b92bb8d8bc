using SkiaSharp;

namespace Zarn.UI.Football;

/// <summary>The light on an athlete.</summary>
/// <param name="Shade">How dark the clothes get towards the bottom, from 0 to 1.</param>
/// <param name="Rim">How brightly the outline shines, from 0 to 1. Without a lamp it is 0.</param>
/// <param name="RimColor">The colour of the outline's light.</param>
public sealed record AthleteLight(float Shade, float Rim, Color RimColor)
{
    private const float Blur = 8;

    /// <summary>Floodlights from the front, for an athlete who walks into the stadium.</summary>
    public static AthleteLight Stadium { get; } = new(0.5f, 1, Color.White);

    /// <summary>A little more light, for figures that are small.</summary>
    public static AthleteLight Portrait { get; } = new(0.3f, 1, Color.White);

    internal void DrawOnArm(SKCanvas canvas, SKPath arm)
    {
        DrawDusk(canvas, arm);
        if (Rim > 0)
            canvas.Clipped(arm, () => DrawRim(canvas, arm, 10));
    }

    internal void DrawOnTorso(SKCanvas canvas, AthleteLook look) => SharedLayer.Draw(canvas, new TorsoLight(this, look.Pose, look.Width));

    /// <summary>The shade lies below the tape on the helmet, the shining outline above it.</summary>
    internal void DrawOnHelmet(SKCanvas canvas, SKPath helmet, Action drawTape)
    {
        using SKShader dusk = Football.Shade.Round(helmet.TightBounds, new(0.5f, 0.95f), 0.8f, (0, Sketch.Ink(0.3f + Shade / 2)), (1, Sketch.Ink(0)));
        canvas.Fill(helmet, dusk);
        drawTape();
        if (Rim > 0)
            SharedLayer.Draw(canvas, new HelmetRim(this, helmet));
    }

    private void DrawDusk(SKCanvas canvas, SKPath cloth)
    {
        using SKShader dusk = Football.Shade.Down(262, 640, (0, Sketch.Ink(0)), (0.35f, Sketch.Ink(Shade / 10)), (1, Sketch.Ink(Shade)));
        canvas.Fill(cloth, dusk);
    }

    private void DrawRim(SKCanvas canvas, SKPath outline, float width, SKMaskFilter? softness = null)
    {
        using SKShader rim = Football.Shade.Down(30, 560, (0, RimColor.Fade(Rim)), (0.55f, RimColor.Fade(0.55f * Rim)), (1, RimColor.Fade(0)));
        canvas.Line(outline, rim, width, softness);
    }

    /// <summary>The soft shades and lights on a torso. They take long to draw, so athletes of the same build and pose share them.</summary>
    private sealed record TorsoLight(AthleteLight Light, AthletePose Pose, float Width) : Artwork
    {
        private static readonly SKPath _underHelmet = Sketch.Path("M170 262A130 26 0 1 0 430 262A130 26 0 1 0 170 262Z");

        public override SKSize Box => AthleteFigure.Field;

        public override void Draw(SKCanvas canvas)
        {
            AthleteBody body = AthleteBody.Of(Pose);
            canvas.Scale(Width, 1, Box.Width / 2, 0);
            Light.DrawDusk(canvas, body.Torso);
            canvas.Clipped(body.Torso, () =>
            {
                using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
                DrawSoftly(body.Creases, Brush.Stroke(Sketch.Ink(0.25f + 0.4f * Light.Shade), 14));
                DrawSoftly(_underHelmet, Brush.Fill(Sketch.Ink(0.7f * Light.Shade)));
                if (Light.Rim <= 0)
                    return;
                Light.DrawRim(canvas, body.Torso, 20, blur);
                Light.DrawRim(canvas, body.Torso, 7);

                void DrawSoftly(SKPath shape, SKPaint paint)
                {
                    paint.MaskFilter = blur;
                    canvas.DrawPath(shape, paint);
                    paint.MaskFilter = null;
                }
            });
        }
    }

    private sealed record HelmetRim(AthleteLight Light, SKPath Helmet) : Artwork
    {
        public override SKSize Box => AthleteFigure.Field;

        public override void Draw(SKCanvas canvas) => canvas.Clipped(Helmet, () =>
        {
            using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
            Light.DrawRim(canvas, Helmet, 22, blur);
            Light.DrawRim(canvas, Helmet, 8);
        });
    }
}
