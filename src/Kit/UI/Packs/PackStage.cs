using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Stadium;

namespace Zarn.UI.Packs;

/// <summary>The scene in which packs are opened and cards are dealt: night in the team's colour, with more light for better cards.</summary>
public sealed class PackStage : Element
{
    /// <summary>How much lower the floodlights and how much higher the lamps are for a card with goal posts.</summary>
    private const float LightsDrop = 150, BowlRise = 40;

    private const float GoingOut = 0.16f;

    private static readonly SKSize _scene = new(1080, 1920);
    private static readonly Color _plain = Color.Rgb(0x2A3F70), _packShade = Color.Rgb(0x24375F), _gold = Color.Rgb(0xFFCB47);
    private static readonly Floodlight _mast = Floodlight.Mast(new(96, 150), -28, columns: 4) with { BeamLength = 1500 };

    private readonly ChangingNight _night = new();
    private readonly BowlLamps _lamps = new(Bowl.Stage);
    private readonly TurningLight _left = new(_mast, _scene), _right = new(_mast.Mirrored(_scene.Width), _scene);
    private TweenSequence? _lighting;

    /// <summary>All lights are off at first.</summary>
    public PackStage()
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        Children = [_night, _lamps, _left, _right];
        (_left.Strength, _right.Strength) = (0, 0);
        _night.Show(_plain, _scene.Height / 2);
    }

    /// <summary>The share of lamps that are on, from 0 to 1. They show how far a pack is torn.</summary>
    public float Lamps { get => _lamps.Fill; set => _lamps.Fill = value; }

    /// <summary>Lights a pack with both floodlights. The lamps are off until it is torn.</summary>
    public void ShowPack(TeamLook? team)
    {
        _night.Show(team?.Home.Mix(_packShade, 0.5f) ?? _plain, _scene.Height / 2);
        (_left.Strength, _right.Strength) = (1, 1);
    }

    /// <summary>Turns the lights off, and then on for a card: the rarer it is, the more.</summary>
    public void ShowCard(CardKind kind, TeamLook team)
    {
        const float legendaryBeams = 0.5f, uniqueBeams = 0.5f;
        bool isLegendary = kind == CardKind.Legendary;
        float rise = isLegendary ? BowlRise : 0;
        (Color color, float middleY) = NightOf(kind, team);
        _night.Show(color, middleY);
        _lighting?.Kill();
        _lighting = new TweenSequence().For(this).Join(_lamps.MoveTo(0, -rise, Motions.Screen));
        // The lamps come on one by one, but go off together.
        if (kind == CardKind.Unique)
        {
            _lamps.Strength = 1;
            _lighting.Join(_lamps.FillTo(1, new Pace(Motions.Reveal.Seconds, Eases.Linear)).From(0));
        }
        else
            _lighting.Join(Fade(0, GoingOut)).Call(GoingOut, () => _lamps.Fill = 0).Insert(GoingOut, Fade(1, Motions.Panel));
        Turn(_left, kind switch { CardKind.Premium => GoingOut, CardKind.Legendary => legendaryBeams, CardKind.Unique => uniqueBeams, _ => null });
        Turn(_right, kind switch { CardKind.Legendary => legendaryBeams, CardKind.Unique => uniqueBeams, _ => null });

        Tween Fade(float strength, Pace pace) => _lamps.Animate(() => _lamps.Strength, value => _lamps.Strength = value, strength, pace);

        void Turn(TurningLight light, float? comesOnAt)
        {
            _lighting.Insert(0, light.Animate(() => light.Strength, value => light.Strength = value, 0, GoingOut));
            if (comesOnAt is { } start)
                _lighting.Insert(start, light.ComeOn(isLegendary ? LightsDrop : 0));
        }
    }

    /// <summary>Draws the night for the next card in advance.</summary>
    public void Prepare(CardKind kind, TeamLook team)
    {
        (Color color, float middleY) = NightOf(kind, team);
        _night.Prepare(color, middleY);
    }

    private static (Color Color, float MiddleY) NightOf(CardKind kind, TeamLook team) => kind switch
    {
        CardKind.Premium or CardKind.Unique => (team.Home, _scene.Height / 2),
        CardKind.Legendary => (team.Home.Mix(_gold, 0.12f), _scene.Height / 2 - BowlRise),
        _ => (_plain, _scene.Height / 2),
    };
}
