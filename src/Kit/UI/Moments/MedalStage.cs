using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>The lit stadium above a result, with the medal that was won.</summary>
public sealed class MedalStage : Element
{
    private const float MedalSize = 348;

    private static readonly SKSize _scene = new(1080, 1040);
    private static readonly Floodlight _left = Floodlight.Mast(new(96, 120), -48, columns: 4) with { LampDegrees = -48, LampDistance = 32, LampRadius = 11, BeamLength = 700, BeamEnd = 230, Strength = 0.3f };

    private Medal? _medal;

    public MedalStage()
    {
        Place = Place.Top(0, _scene.Height);
        Mask = Mask.Rectangle;
        Children =
        [
            new Sky(static size => Night.Blue(size, 400, 640)),
            SceneLight.Over(_left, _scene),
            SceneLight.Over(_left.Mirrored(_scene.Width), _scene),
            new BowlLamps(Bowl.Medal) { Fill = 1 },
            new SceneFoot(Palette.BackGround, 120),
        ];
    }

    /// <summary>The medal in the stadium; null for none.</summary>
    public MedalMetal? Medal
    {
        get => _medal?.Metal;
        set
        {
            if (value == Medal)
                return;
            _medal?.Destroy();
            _medal = value is { } metal ? new Medal(metal, MedalSize) { Place = Place.TopCentre(156, MedalSize, MedalSize) } : null;
            if (_medal is not null)
                Children.Add(_medal);
        }
    }

    /// <summary>Drops the medal into its place.</summary>
    /// <param name="after">Seconds until it falls.</param>
    /// <param name="landed">Called when it has landed.</param>
    public void DropMedal(float after, Action landed)
    {
        const float large = 2.4f;
        if (_medal is not null)
            new TweenSequence().For(_medal).Land(_medal, after, large).Call(after, landed);
    }
}
