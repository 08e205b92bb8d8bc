using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Lineups;

namespace Zarn.GameCenter.Lineup;

/// <summary>The band of light that runs up through the line-up when the coach comes. Those he helps get their rings as it reaches them.</summary>
internal sealed class CoachLight : Element
{
    private static readonly Pace _passing = new(0.5f, Eases.Linear);

    private Art _band = new();
    private Tween? _motion;

    /// <summary>It lies over the rows and takes no press.</summary>
    public CoachLight() => Mask = Mask.Rectangle;

    /// <summary>Raised in each frame in which it has moved.</summary>
    public event Action? Moved;

    /// <summary>Runs from the foot out at the top.</summary>
    public void Pass()
    {
        Stop();
        _motion = this.Animate(() => _band.Position.Y, MoveTo, -Band.Height, _passing).Then(Stop);
    }

    /// <summary>Ends at once.</summary>
    public void Stop()
    {
        if (_motion is null)
            return;
        Rest();
        Guard.Raise(Moved);
    }

    /// <summary>Whether it has yet to reach an athlete's row.</summary>
    public bool IsBelow(AthleteRow row) => _motion is not null && _band.CanvasArea.Top > row.Card.CanvasArea.Centre.Y;

    protected override void OnResized()
    {
        base.OnResized();
        Rest();
    }

    /// <summary>Puts a band below the foot, where the mask hides it, so that its picture is ready when the coach comes.</summary>
    private void Rest()
    {
        _motion?.Kill();
        _motion = null;
        Children = [_band = new Art { Place = Place.Top(Height, Band.Height), Artwork = new Band(Width) }];
    }

    private void MoveTo(float y)
    {
        _band.Position = new(0, y);
        Guard.Raise(Moved);
    }

    private sealed record Band(float Width) : Artwork
    {
        public const float Height = 320;

        private const float Brightest = 80 / Height, Strength = 0.36f;

        public override SKSize Box => new(Width, Height);

        public override void Draw(SKCanvas canvas)
        {
            Color light = Palette.Boost;
            using SKShader band = SKShader.CreateLinearGradient(default, new(0, Height), [light.Fade(0), light.Fade(Strength), light.Fade(0)], [0, Brightest, 1], SKShaderTileMode.Clamp);
            canvas.DrawRect(0, 0, Width, Height, Brush.Fill(band));
        }
    }
}
