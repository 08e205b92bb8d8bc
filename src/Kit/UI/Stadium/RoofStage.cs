using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;

namespace Zarn.UI.Stadium;

/// <summary>The night under the stadium's roof, with a banner that tells what was reached and the medal on it.</summary>
public sealed class RoofStage : Element
{
    private const float BannerWidth = 680, MedalSize = 348, MedalAt = 652, LargeMedal = 1.6f, MedalLands = 0.5f;

    private static readonly SKSize _scene = new(1080, 1120);
    private static readonly Floodlight _left = Floodlight.Mast(new(70, 360), -42, columns: 4) with { BeamLength = 1000, Strength = 0.3f, LampDegrees = -34 };

    private readonly Medal? _medal;
    private readonly Art _cloth;
    private readonly Element _banner;

    /// <summary>The medal hangs where the banner has its metal.</summary>
    public RoofStage(RoofBanner banner)
    {
        Place = Place.Top(height: _scene.Height);
        Mask = Mask.Rectangle;
        _medal = banner.Medal is { } metal ? new Medal(metal, MedalSize) { ThrowsShadow = true, Place = Place.TopCentre(MedalAt, MedalSize, MedalSize) } : null;
        _cloth = new Art(banner, BannerWidth) { Place = Place.TopCentre(0, BannerWidth) };
        _banner = new Element { Place = Place.Fill(), Children = [_cloth] };
        Children =
        [
            new Sky(static size => Night.Blue(size, 560, 800)),
            new BowlLamps(Bowl.Roof) { Fill = 1 },
            SceneLight.Over(_left, _scene),
            SceneLight.Over(_left.Mirrored(_scene.Width), _scene),
            _banner,
            new SceneFoot(Palette.Ink, 220),
        ];
        if (_medal is not null)
            Children.Add(_medal);
    }

    /// <summary>What is written on the banner, when that changes.</summary>
    public RoofBanner Banner { set => _cloth.Artwork = value; }

    /// <summary>The banner falls, and the medal lands on it.</summary>
    /// <param name="landed">Called when the medal lies there.</param>
    public TweenSequence Open(Action landed)
    {
        TweenSequence opening = new TweenSequence().For(this)
            .Join(_banner.MoveTo(_banner.Position, new Pace(MedalLands, Eases.Settle)).From(_banner.Position - new Vector2(0, _scene.Height)));
        return _medal is null ? opening : opening.Land(_medal, MedalLands, LargeMedal).Call(MedalLands, landed);
    }

    /// <summary>The banner goes up again with its medal, and leaves the night alone.</summary>
    public TweenSequence Clear(Pace pace)
    {
        TweenSequence clearing = new TweenSequence().For(this).Join(_banner.MoveBy(0, -_scene.Height, pace));
        return _medal is { } medal ? clearing.Join(medal.MoveBy(0, -_scene.Height, pace)) : clearing;
    }
}
