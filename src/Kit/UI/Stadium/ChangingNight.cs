using System.Numerics;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Motion;
using Zarn.UI.Colors;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night round a scene, which turns softly from one colour to the next.</summary>
internal sealed class ChangingNight : Element
{
    /// <summary>Nothing in it has an edge, so a picture of a fraction of its size will do.</summary>
    private const int Coarseness = 4;

    private const float Radius = 1050;

    private readonly Art _before = new() { Scale = new(Coarseness) }, _now = new() { Scale = new(Coarseness) };
    private (Color Color, float MiddleY) _shown;
    private Tween? _turning;

    public ChangingNight()
    {
        Place = Place.Fill();
        Children = [_before, _now];
    }

    /// <summary>Shows another night, softly if there was one before.</summary>
    /// <param name="color">Around the light.</param>
    /// <param name="middleY">Height of the light.</param>
    public void Show(Color color, float middleY)
    {
        if (_shown == (color, middleY)) return;
        _shown = (color, middleY);
        _turning?.Kill();
        _before.Artwork = _now.Artwork;
        Paint();
        if (_before.Artwork is not null) _turning = this.Animate(() => _now.Strength, value => _now.Strength = value, 1, Motions.Screen).From(0);
    }

    /// <inheritdoc/>
    protected override void OnResized()
    {
        _before.Artwork = null;
        Paint();
        base.OnResized();
    }

    private void Paint()
    {
        if (Width <= 0) return;
        _before.Place = _now.Place = Place.At(0, 0, Width / Coarseness);
        (Color color, float middleY) = _shown;
        _now.Artwork = new Night(new SKSize(Width, Height), middleY, Radius,
            color.Mix(Color.White, 0.16f), (0.35f, color.Mix(Palette.Ink, 0.25f)), (0.7f, color.Mix(Palette.Ink, 0.75f)), Palette.Ink);
    }
}
