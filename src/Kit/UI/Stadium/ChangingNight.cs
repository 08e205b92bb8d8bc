using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night behind a scene, which fades from one colour to the next.</summary>
internal sealed class ChangingNight : Element
{
    private const float Radius = 1050;

    private readonly Art _before = new() { Place = Place.Fill() }, _now = new() { Place = Place.Fill() };
    private (Color Color, float MiddleY) _shown;
    private Tween? _turning;

    public ChangingNight()
    {
        Place = Place.Fill();
        Children = [_before, _now];
    }

    /// <summary>Shows another night. If there was one before, it fades.</summary>
    /// <param name="color">The colour around the light.</param>
    /// <param name="middleY">The height of the light.</param>
    public void Show(Color color, float middleY)
    {
        if (_shown == (color, middleY))
            return;
        _shown = (color, middleY);
        _turning?.Kill();
        _before.Artwork = _now.Artwork;
        _now.Artwork = Paint(color, middleY);
        if (_before.Artwork is not null)
            _turning = this.Animate(() => _now.Strength, value => _now.Strength = value, 1, Motions.Screen).From(0).Then(() => _before.Artwork = null);
    }

    /// <summary>Draws a night in advance.</summary>
    public void Prepare(Color color, float middleY)
    {
        if (Paint(color, middleY) is { } night)
            ArtworkCache.Prepare(night, Width);
    }

    protected override void OnResized()
    {
        _before.Artwork = null;
        _now.Artwork = Paint(_shown.Color, _shown.MiddleY);
        base.OnResized();
    }

    private Night? Paint(Color color, float middleY) => Width <= 0 ? null : new Night(new SKSize(Width, Height), middleY, Radius,
        color.Mix(Color.White, 0.16f), (0.35f, color.Mix(Palette.Ink, 0.25f)), (0.7f, color.Mix(Palette.Ink, 0.75f)), Palette.Ink);
}
