using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A floodlight that can swing around its lamps: it goes out in its place, and comes on again from the side.</summary>
internal sealed class TurningLight : Art
{
    private const int Smaller = 4;
    private const float Sweep = 50, Sweeping = 0.4f, Halo = 220, AroundLamps = 80;

    /// <summary>How much wider the beam is with its soft sides.</summary>
    private const float Spill = 1.2f;

    private static readonly SKSamplingOptions _smooth = new(SKFilterMode.Linear);

    private readonly SceneLight _light;
    private readonly SKPath _lamps, _lit;

    public TurningLight(Floodlight floodlight, SKSize scene) : base(new SceneLight(floodlight, scene), scene.Width)
    {
        _light = (SceneLight)Artwork!;
        float start = Spill * float.Lerp(floodlight.BeamStart, floodlight.BeamEnd, Halo / floodlight.BeamLength), end = Spill * floodlight.BeamEnd;
        _lamps = Sketch.Polygon(new(AroundLamps, -AroundLamps), new(AroundLamps, AroundLamps), new(-AroundLamps, AroundLamps), new(-AroundLamps, -AroundLamps));
        _lit = Sketch.Polygon(new(Halo, -Halo), new(Halo, Halo), new(start, Halo), new(end, floodlight.BeamLength),
            new(-end, floodlight.BeamLength), new(-start, Halo), new(-Halo, Halo), new(-Halo, -Halo));
        foreach (SKPath part in (SKPath[])[_lamps, _lit])
            part.Transform(SKMatrix.CreateRotationDegrees(floodlight.Degrees).PostConcat(SKMatrix.CreateTranslation(floodlight.At.X, floodlight.At.Y)));
        Drop = 0;
    }

    /// <summary>How much lower than usual it hangs.</summary>
    private float Drop
    {
        set
        {
            (float x, float y) = (_light.Floodlight.At.X, _light.Floodlight.At.Y);
            Place = Place.TopCentre(0, _light.Scene.Width) with { Pivot = new(x / _light.Scene.Width, y / _light.Scene.Height), Position = new(x - _light.Scene.Width / 2, y + value) };
        }
    }

    /// <summary>Turns the light on, and swings it to its target.</summary>
    public TweenSequence ComeOn(float drop)
    {
        float from = _light.Floodlight.Degrees < 0 ? Sweep : -Sweep;
        return new TweenSequence().Call(() => (Strength, Rotation, Drop) = (1, from, drop)).Append(this.TurnTo(0, Sweeping).From(from));
    }

    /// <summary>
    /// Without a graphics card a rotated picture takes several times as long to draw. So while the light turns, only its lamps, which have edges, are
    /// drawn in full size. The soft beam is rotated in a small size, and then enlarged.
    /// </summary>
    protected override void Draw(SKCanvas canvas)
    {
        if (Rotation == 0)
        {
            base.Draw(canvas);
            return;
        }
        if (Strength <= 0)
            return;
        int saved = canvas.Save();
        Clip(canvas, SKClipOperation.Intersect);
        base.Draw(canvas);
        canvas.RestoreToCount(saved);
        canvas.Save();
        Clip(canvas, SKClipOperation.Difference);
        DrawBeam(canvas);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Clips the canvas to the lit area, inside or outside of the lamps, because drawing the dark rest would only take time.</summary>
    private void Clip(SKCanvas canvas, SKClipOperation lamps)
    {
        canvas.Scale(Width / _light.Scene.Width);
        canvas.ClipPath(_lit);
        canvas.ClipPath(_lamps, lamps);
        canvas.Scale(_light.Scene.Width / Width);
    }

    private void DrawBeam(SKCanvas canvas)
    {
        SKRectI seen = canvas.DeviceClipBounds;
        if (seen.IsEmpty)
            return;
        ArtworkImage beam = ArtworkCache.Get(_light, (int)MathF.Round(Width * Stage.Current.PixelsPerUnit / Smaller));
        ArtworkCache.Use(beam);
        SKImageInfo size = new(seen.Width / Smaller + 1, seen.Height / Smaller + 1);
        using SKSurface turned = SKSurface.Create(size);
        turned.Canvas.Scale(1f / Smaller);
        turned.Canvas.Translate(-seen.Left, -seen.Top);
        turned.Canvas.Concat(canvas.TotalMatrix);
        turned.Canvas.Scale(Width / beam.Width);
        turned.Canvas.DrawImage(beam.Image, -beam.Margin, -beam.Margin, _smooth);
        using SKImage picture = turned.Snapshot();
        canvas.ResetMatrix();
        canvas.DrawImage(picture, SKRect.Create(seen.Left, seen.Top, Smaller * size.Width, Smaller * size.Height), _smooth, Brush.Fill(Color.White.Fade(Strength)));
    }
}
