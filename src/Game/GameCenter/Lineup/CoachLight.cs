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
    public CoachLight()
    {
        Mask = Mask.Rectangle;
        PutBand(artwork: null);
    }

    /// <summary>Raised in each frame in which it has moved.</summary>
    public event Action? Moved;

    /// <summary>How far it has come: at 0 it is below the foot, at 1 out at the top.</summary>
    private float Way
    {
        get;
        set
        {
            field = value;
            Stand();
            Guard.Raise(Moved);
        }
    }

    /// <summary>Runs from the foot out at the top.</summary>
    public void Pass()
    {
        Stop();
        _motion = this.Animate(() => Way, way => Way = way, 1, _passing).Then(Stop);
    }

    /// <summary>Ends at once. The next band waits below the foot, where the mask hides it, so that its picture is ready when the coach comes.</summary>
    public void Stop()
    {
        if (_motion is null)
            return;
        _motion.Kill();
        _motion = null;
        PutBand(_band.Artwork);
        Way = 0;
    }

    /// <summary>Whether it has yet to reach an athlete's row.</summary>
    public bool IsBelow(AthleteRow row) => _motion is not null && _band.CanvasArea.Top > row.Card.CanvasArea.Centre.Y;

    /// <summary>Goes on in the window's new shape.</summary>
    protected override void OnResized()
    {
        base.OnResized();
        _band.Artwork = new Band(Width);
        Stand();
    }

    private void PutBand(Artwork? artwork) => Children = [_band = new Art { Place = Place.Top(height: Band.Height), Artwork = artwork }];

    private void Stand() => _band.Position = new(0, Height - Way * (Height + Band.Height));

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
