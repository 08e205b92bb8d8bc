using System.Numerics;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>A floodlight that goes out where it shines, and comes on from the side, turning round its own lamps.</summary>
internal sealed class TurningLight : Art
{
    private const float Sweep = 50, Sweeping = 0.4f, AroundLamps = 220;

    /// <summary>Half the width of a beam with its soft sides, against what its floodlight tells.</summary>
    private const float Spill = 1.2f;

    private readonly SceneLight _light;
    private readonly SKPath _lamps, _lit;

    public TurningLight(Floodlight floodlight, SKSize scene) : base(new SceneLight(floodlight, scene), scene.Width)
    {
        _light = (SceneLight)Artwork!;
        float start = Spill * float.Lerp(floodlight.BeamStart, floodlight.BeamEnd, AroundLamps / floodlight.BeamLength), end = Spill * floodlight.BeamEnd;
        _lamps = Sketch.Polygon(new(AroundLamps, -AroundLamps), new(AroundLamps, AroundLamps), new(-AroundLamps, AroundLamps), new(-AroundLamps, -AroundLamps));
        _lit = Sketch.Polygon(new(AroundLamps, -AroundLamps), new(AroundLamps, AroundLamps), new(start, AroundLamps), new(end, floodlight.BeamLength),
            new(-end, floodlight.BeamLength), new(-start, AroundLamps), new(-AroundLamps, AroundLamps), new(-AroundLamps, -AroundLamps));
        foreach (SKPath part in (SKPath[])[_lamps, _lit])
            part.Transform(SKMatrix.CreateRotationDegrees(floodlight.Degrees).PostConcat(SKMatrix.CreateTranslation(floodlight.At.X, floodlight.At.Y)));
        Drop = 0;
    }

    /// <summary>How much lower it hangs than usual.</summary>
    private float Drop
    {
        set
        {
            (float x, float y) = (_light.Floodlight.At.X, _light.Floodlight.At.Y);
            Place = Place.TopCentre(0, _light.Scene.Width) with { Pivot = new(x / _light.Scene.Width, y / _light.Scene.Height), Position = new(x - _light.Scene.Width / 2, y + value) };
        }
    }

    /// <summary>Comes on and turns to what it shines on.</summary>
    public TweenSequence ComeOn(float drop)
    {
        float from = _light.Floodlight.Degrees < 0 ? Sweep : -Sweep;
        return new TweenSequence().Call(() => (Strength, Rotation, Drop) = (1, from, drop)).Append(this.TurnTo(0, Sweeping).From(from));
    }

    /// <summary>While it turns, only what is lit is worth the time that it takes, and only the lamps have edges to keep smooth.</summary>
    protected override void Draw(SKCanvas canvas)
    {
        if (Rotation == 0)
        {
            base.Draw(canvas);
            return;
        }
        DrawPart(canvas, SKClipOperation.Intersect, isSoft: false);
        DrawPart(canvas, SKClipOperation.Difference, isSoft: true);
    }

    private void DrawPart(SKCanvas canvas, SKClipOperation lamps, bool isSoft)
    {
        int saved = canvas.Save();
        canvas.Scale(Width / _light.Scene.Width);
        canvas.ClipPath(_lit);
        canvas.ClipPath(_lamps, lamps);
        canvas.Scale(_light.Scene.Width / Width);
        Draw(canvas, isSoft);
        canvas.RestoreToCount(saved);
    }
}
