using SkiaSharp;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The blurred stadium behind the screens of a wide window, from goal line to goal line.</summary>
internal sealed class WideStadium : StadiumView
{
    /// <summary>
    /// The resolution of the single parts. It is low, because the game's start waits for them. The picture that replaces them is drawn much
    /// more often, and fastest at full resolution.
    /// </summary>
    private const float DetailOfParts = 0.5f;

    private readonly Art _ground = new() { Place = Place.Fill(), Detail = DetailOfParts }, _lit = new() { Place = Place.Fill(), Active = false };
    private readonly StadiumLight _left = new() { Place = Place.Fill(), Detail = DetailOfParts }, _right = new() { Place = Place.Fill(), Detail = DetailOfParts };
    private readonly LampsFromLeft _lamps = new() { Detail = DetailOfParts };
    private readonly Pylon _pylon = new();

    public WideStadium() => Children = [_ground, _lamps, _left, _right, _lit, _pylon];

    public override bool ComesWhenReady
    {
        set
        {
            // Not for the picture that replaces all parts: it must be ready when they are hidden.
            _ground.ComesWhenReady = _lamps.ComesWhenReady = _left.ComesWhenReady = _right.ComesWhenReady = value;
            if (value)
                Forget(StandOnGround());
        }
    }

    public override Element Left => _left;

    public override Element Right => _right;

    public override float Lamps
    {
        get => _lamps.Fill;
        set
        {
            IsAllLit = false;
            if (_lamps.Fill == 0 && value > 0 && Width > 0)
                ArtworkCache.Prepare(Picture(StadiumLights.All), Width);
            _lamps.Fill = value;
        }
    }

    public override bool IsAllLit
    {
        set
        {
            if (value == _lit.Active)
                return;
            _lit.Active = value;
            foreach (Element part in (Element[])[_ground, _lamps, _left, _right])
                part.Active = !value;
        }
    }

    public override bool HasAthletes { set => _pylon.Active = !value; }

    protected override void OnResized()
    {
        base.OnResized();
        if (Width <= 0)
            return;
        StadiumPlan plan = new(Size);
        _ground.Artwork = Picture(StadiumLights.None);
        _lamps.Artwork = Picture(StadiumLights.Bowl);
        _left.Artwork = Picture(StadiumLights.Left);
        _right.Artwork = Picture(StadiumLights.Right);
        _lit.Artwork = Picture(StadiumLights.All);
        _lamps.Middle = plan.Middle;
        _pylon.Position = new(plan.Middle - Width / 2, 0);
    }

    /// <summary>Hides the pylon until the ground is drawn, as it would otherwise hang in the air.</summary>
    private async Task StandOnGround()
    {
        _pylon.Opacity = 0;
        await Wait.Until(() => _ground.IsReady, Gone);
        _pylon.Opacity = 1;
    }

    private FarStadium Picture(StadiumLights lights) => new(new SKSize(Width, Height), lights);

    /// <summary>The lamps of the stadium, which light up from left to right.</summary>
    private sealed class LampsFromLeft : Art
    {
        public LampsFromLeft() => Place = Place.Fill();

        public float Fill { get; set => Redraw(ref field, value); }

        public float Middle { get; set; }

        protected override void Draw(SKCanvas canvas)
        {
            if (Fill <= 0)
                return;
            int saved = canvas.Save();
            if (Fill < 1)
            {
                using SKPath lit = FarStadium.Bowl.ShareFromLeft(Middle, Fill);
                canvas.ClipPath(lit);
            }
            base.Draw(canvas);
            canvas.RestoreToCount(saved);
        }
    }
}
