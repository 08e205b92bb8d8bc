using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>One or two of the player's own cards have scored, or come a long way: for three seconds the stadium is theirs. A press ends it.</summary>
public sealed class CardMoment : Element
{
    private const float Length = 3.2f, LampsAt = 0.12f, WordAt = 0.24f, FirstCardAt = 0.48f, SecondCardAt = 1.1f, FirstPointsAt = 0.9f, SecondPointsAt = 1.5f;
    private const float CardWidth = 464, GoalLine = 1500;

    private static readonly SKSize _scene = new(1080, 1920);
    private static readonly Floodlight _left = Floodlight.Mast(new(96, 147), -36, columns: 4) with { BeamLength = 1200 };

    private readonly BowlLamps _lamps = new(Bowl.Touchdown) { Fill = 1 };
    private readonly Element _lights, _word;
    private readonly Winner[] _winners;

    /// <param name="side">Whose moment it is.</param>
    /// <param name="word">What has happened.</param>
    /// <param name="cards">The player's cards in it, at most two.</param>
    public CardMoment(Kit side, TextData word, params IReadOnlyList<CardFace> cards)
    {
        Color color = side.Deep;
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        _lights = new Element { Place = Place.Fill(), Children = [SceneLight.Over(_left, _scene), SceneLight.Over(_left.Mirrored(_scene.Width), _scene)] };
        _word = new LocalizedText(word, TextStyle.Hero with { Size = 268 }, side.Pale) { Place = Place.Top(477, 187, 40), Align = Align.Centre, SmallestScale = 0.3f };
        _winners = [.. cards.Select((face, index) => new Winner(face, cards.Count == 1 ? 308 : index == 0 ? 52 : 564, index == 0 ? FirstPointsAt : SecondPointsAt))];
        Children =
        [
            new Sky(size => new Night(size, 900, 1000, color.Mix(Color.White, 0.2f), (0.35f, color), (0.72f, color.Mix(Palette.Ink, 0.62f)), color.Mix(Palette.Ink, 0.95f))),
            _lights,
            _lamps,
            new Fade(Color.Rgb(0x14523A), Palette.Ink) { Place = Place.Fill(0, GoalLine, 0, 0) },
            new EndZone(color, GoalLine),
            new Element
            {
                Place = Place.TopCentre(0, _scene.Width, _scene.Height),
                Children = [new Art(new ClubBadge(side), 160) { Place = Place.TopCentre(216, 160) }, _word, .. _winners],
            },
            new PressToEnd(End),
        ];
        Add(new BackAction(End));
        Add(new AllLights());
    }

    /// <summary>Raised when it is over, or the player has seen enough.</summary>
    public event Action? Ended;

    /// <summary>Plays it to its end.</summary>
    public void Play()
    {
        foreach (Element hidden in (Element[])[_lights, _word, .. _winners])
            hidden.Opacity = 0;
        _lamps.Fill = 0;
        TweenSequence all = new TweenSequence().For(this)
            .Call(LampsAt, () => _lights.LightUp())
            .Insert(LampsAt, _lamps.FillTo(1, Motions.Reveal))
            .Call(WordAt, () => _word.LightUp());
        for (int i = 0; i < _winners.Length; i++)
            all.Call(i == 0 ? FirstCardAt : SecondCardAt, _winners[i].Come);
        all.Insert(Length - Motions.Panel.Seconds, this.FadeTo(0, Motions.Panel)).Call(Length, End);
    }

    /// <summary>Tells what a card has earned with it, which may come while it plays.</summary>
    public void ShowPoints(int card, float points) => _winners[card].Earn(points);

    private void End()
    {
        Destroy();
        Guard.Raise(Ended);
    }

    /// <summary>A card and what it has earned.</summary>
    private sealed class Winner : Element
    {
        private const float CardAt = 818, PointsAt = 1594;

        private static readonly Pace _counting = new(0.5f, Eases.Linear);

        private readonly LocalizedText _points = new(TextStyle.Hero with { Size = 200 }, Palette.Chalk) { Place = Place.Top(PointsAt - CardAt), Align = Align.Centre };
        private readonly TimeSpan _countsFrom;
        private float? _earned;

        public Winner(CardFace face, float x, float countsAfter)
        {
            _countsFrom = Time.Real + TimeSpan.FromSeconds(countsAfter);
            Place = Place.At(x, CardAt, CardWidth);
            Children = [new Card(face, CardWidth), _points];
        }

        private float Counted
        {
            get;
            set
            {
                field = value;
                _points.TextData = TextData.Markup(value < 0 ? "[POINTS]" : "+[POINTS]").With("[POINTS]", NumberLocalizationHelper.FormatNumber(value, 1));
            }
        }

        public void Come()
        {
            const float small = 0.9f;
            this.LightUp();
            this.ScaleTo(1, Motions.Reveal).From(new(small));
        }

        public void Earn(float points)
        {
            if (_earned == points)
                return;
            _earned = points;
            float wait = Math.Max(0, (float)(_countsFrom - Time.Real).TotalSeconds);
            this.Animate(() => Counted, value => Counted = value, points, _counting).Delay(wait);
        }
    }
}
