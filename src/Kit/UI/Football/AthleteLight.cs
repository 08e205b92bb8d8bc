using SkiaSharp;
using Zarn.Engine.Drawing;

namespace Zarn.UI.Football;

/// <summary>How the light falls on an athlete: a layer over the flat colours of any kit.</summary>
/// <param name="Shade">How dark the cloth gets towards the foot, from 0 to 1.</param>
/// <param name="Rim">How brightly the outline shines, from 0 to 1. Without a lamp there is none.</param>
/// <param name="RimColor">The colour of that light.</param>
public sealed record AthleteLight(float Shade, float Rim, Color RimColor) : Artwork
{
    private const float Blur = 8;

    private static readonly SKPath _creases = Sketch.Path("M111 430C108 396 114 356 130 324M489 430C492 396 486 356 470 324");
    private static readonly SKPath _underHelmet = Sketch.Path("M170 262A130 26 0 1 0 430 262A130 26 0 1 0 170 262Z");
    private static readonly SKPath _opening = Sketch.Path("M262 186C284 180 316 180 338 186L334 214C312 208 288 208 266 214Z");

    /// <summary>Floodlights from the front: an athlete who walks into the stadium.</summary>
    public static AthleteLight Stadium { get; } = new(0.5f, 1, Color.White);

    /// <summary>A little more light, for figures that are small.</summary>
    public static AthleteLight Portrait { get; } = new(0.3f, 1, Color.White);

    /// <inheritdoc/>
    public override SKSize Box => AthleteFigure.Field;

    /// <inheritdoc/>
    public override void Draw(SKCanvas canvas)
    {
        using SKShader rim = Football.Shade.Down(30, 560, (0, RimColor.Fade(Rim)), (0.55f, RimColor.Fade(0.55f * Rim)), (1, RimColor.Fade(0)));
        using SKMaskFilter blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, Blur);
        canvas.Clipped(AthleteFigure.Arms, () => DrawRim(AthleteFigure.Arms, 10));
        canvas.Clipped(AthleteFigure.Torso, DrawTorso);
        canvas.Clipped(AthleteFigure.Helmet, DrawHelmet);

        void DrawTorso()
        {
            SKRect box = AthleteFigure.Torso.TightBounds;
            using SKShader dusk = Football.Shade.Down(box.Top, box.Bottom, (0, Sketch.Ink(0)), (0.35f, Sketch.Ink(Shade / 10)), (1, Sketch.Ink(Shade)));
            canvas.Fill(AthleteFigure.Torso, dusk);
            DrawSoftly(_creases, Brush.Stroke(Sketch.Ink(0.25f + 0.4f * Shade), 14));
            DrawSoftly(_underHelmet, Brush.Fill(Sketch.Ink(0.7f * Shade)));
            DrawRim(AthleteFigure.Torso, 20, blur);
            DrawRim(AthleteFigure.Torso, 7);
        }

        void DrawHelmet()
        {
            SKRect box = AthleteFigure.Helmet.TightBounds;
            using SKShader dusk = Football.Shade.Round(box, new(0.5f, 0.95f), 0.8f, (0, Sketch.Ink(0.3f + Shade / 2)), (1, Sketch.Ink(0)));
            canvas.Fill(AthleteFigure.Helmet, dusk);
            canvas.Fill(_opening, Sketch.Ink(0.45f));
            canvas.DrawRoundRect(238, 96, 11, 34, 5, 5, Brush.Fill(Sketch.Ink(0.4f)));
            canvas.DrawRoundRect(351, 96, 11, 34, 5, 5, Brush.Fill(Sketch.Ink(0.4f)));
            DrawRim(AthleteFigure.Helmet, 22, blur);
            DrawRim(AthleteFigure.Helmet, 8);
        }

        void DrawRim(SKPath outline, float width, SKMaskFilter? softness = null)
        {
            if (Rim > 0) canvas.Line(outline, rim, width, softness);
        }

        void DrawSoftly(SKPath shape, SKPaint paint)
        {
            paint.MaskFilter = blur;
            canvas.DrawPath(shape, paint);
            paint.MaskFilter = null;
        }
    }
}
