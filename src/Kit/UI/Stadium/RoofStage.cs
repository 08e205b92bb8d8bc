using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The scene of a result: night under the stadium's roof, with a banner and the medal on it.</summary>
public sealed class RoofStage : ScenePicture
{
    private const float SceneHeight = 1120, Larger = 1.5f, BannerWidth = 680, MedalSize = 348, MedalAt = 652, LargeMedal = 1.6f, MedalLands = 0.5f;

    private readonly Medal? _medal;
    private readonly Art _cloth;
    private readonly Element _banner;

    /// <summary>If the banner has a metal, a medal hangs on it.</summary>
    public RoofStage(RoofBanner banner) : base(SceneHeight, Larger)
    {
        _medal = banner.Medal is { } metal ? new Medal(metal, MedalSize) { ThrowsShadow = true, Place = Place.TopCentre(MedalAt, MedalSize, MedalSize) } : null;
        _cloth = new Art(banner, BannerWidth) { Place = Place.TopCentre(0, BannerWidth) };
        _banner = new Element { Place = Place.Fill(), Children = [_cloth] };
        Things.Children = _medal is null ? [_banner] : [_banner, _medal];
    }

    /// <summary>Changes the texts on the banner.</summary>
    public RoofBanner Banner { set => _cloth.Artwork = value; }

    /// <summary>Lets the banner fall down, and the medal land on it.</summary>
    /// <param name="landed">Called when the medal has landed.</param>
    public TweenSequence Open(Action landed)
    {
        TweenSequence opening = new TweenSequence().For(this)
            .Join(_banner.MoveTo(_banner.Position, new Pace(MedalLands, Eases.Settle)).From(_banner.Position - new Vector2(0, SceneHeight)));
        return _medal is null ? opening : opening.Land(_medal, MedalLands, LargeMedal).Call(MedalLands, landed);
    }

    /// <summary>Pulls the banner up with its medal, so that only the night is left.</summary>
    public TweenSequence Clear(Pace pace)
    {
        TweenSequence clearing = new TweenSequence().For(this).Join(_banner.MoveBy(0, -SceneHeight, pace));
        return _medal is { } medal ? clearing.Join(medal.MoveBy(0, -SceneHeight, pace)) : clearing;
    }

    private protected override PictureGround Paint(SKSize size, Halves halves, float scale) => new Ground(size, halves, scale);

    private sealed record Ground(SKSize Size, Halves Halves, float Scale) : PictureGround(Size, Halves, Scale)
    {
        private static readonly Floodlight _left = Floodlight.Mast(new(70, 360), -42, columns: 4) with { BeamLength = 1000, Strength = 0.3f, LampDegrees = -34 };

        protected override void DrawScene(SKCanvas canvas)
        {
            DrawNight(canvas, Night.Blue(Size, 560, 800), _left);
            DrawLamps(canvas, Bowl.Roof);
            int saved = BeginThings(canvas);
            _left.DrawLamps(canvas);
            _left.Mirrored(Width).DrawLamps(canvas);
            canvas.RestoreToCount(saved);
            if (!Halves.AreTwo)
                Sink(canvas, 900, SceneHeight);
        }
    }
}
