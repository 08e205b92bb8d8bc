using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Cards;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>Celebrates one or two of the player's own cards for three seconds, when they have scored or gained many yards. A press ends it.</summary>
public sealed class CardMoment : Element
{
    // The times match those in the sound.
    private const float Rises = 0.3f, LampsAt = 0.12f, EmblemAt = 0.24f, WordAt = 0.56f, SinksAt = 2.9f, Rounds = 3;
    private const float GoalLineAt = 1500, EmblemAtY = 216, EmblemSize = 160, WordWidth = 1000, CardAt = 818, CardWidth = 464, PointsAt = 1594;

    private static readonly float[] _leaps = [0.48f, 1.1f], _counts = [0.9f, 1.5f];
    private static readonly float[] _places = [52, 564];
    private static readonly SKSize _scene = new(1080, 1920);
    private static readonly Floodlight _left = Floodlight.Mast(new(96, 147), -36, columns: 4) with { BeamLength = 1200 }, _right = _left.Mirrored(_scene.Width);

    private readonly Element _endZone, _lights, _emblem, _word, _ground;
    private readonly BowlLamps _lamps = new(Bowl.Touchdown) { Fill = 1 };
    private readonly Turf _turf;
    private readonly Hero[] _heroes;
    private readonly Earnings[] _earnings;
    private bool _isSinking;

    /// <param name="side">The athletes' team.</param>
    /// <param name="word">The text, such as "Touchdown".</param>
    /// <param name="cards">The player's cards that took part, at most two.</param>
    public CardMoment(Kit side, TextData word, params IReadOnlyList<CardFace> cards)
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        float[] places = cards.Count == 1 ? [(_scene.Width - CardWidth) / 2] : _places;
        _heroes = [.. cards.Select((face, index) => new Hero(face, places[index], isLeft: index == 0))];
        _earnings = [.. cards.Select((_, index) => new Earnings { Place = Place.At(places[index], PointsAt - GoalLineAt, CardWidth) })];
        _lights = new Element { Place = Place.Fill(), Children = [SceneLight.Over(_left, _scene), SceneLight.Over(_right, _scene)] };
        _emblem = new Art(new TeamBadge(side), EmblemSize) { Place = Place.TopCentre(EmblemAtY + EmblemSize / 2, EmblemSize, EmblemSize) with { Pivot = new(0.5f) } };
        _word = new LocalizedText(word, TextStyle.Hero with { Size = 268 }, side.Pale) { Place = Place.TopCentre(570, WordWidth, 187) with { Pivot = new(0.5f) }, Align = Align.Centre, SmallestScale = 0.3f };
        _ground = new Element { Place = Place.Fill(), Children = [new EndZone(side.Deep, GoalLineAt), InTheMiddle(_heroes)] };
        _endZone = new Element { Place = Place.Fill(), Children = [new Sky(size => NightOf(side, size)), _lights, _lamps, _ground, InTheMiddle([_emblem, _word])] };
        _turf = new Turf(GoalLineAt) { Children = [InTheMiddle(_earnings)] };
        Children = [_endZone, _turf, new PressToEnd(Sink)];
        Add(new BackAction(Sink));
        Add(new AllLights());
    }

    /// <summary>Raised when it has ended, or the player has ended it.</summary>
    public event Action? Ended;

    /// <summary>Draws the pictures in advance, because there is no time for that when the moment comes.</summary>
    /// <param name="side">The athletes' team.</param>
    /// <param name="cards">The cards that may take part.</param>
    /// <param name="room">The size of the screen.</param>
    public static void Prepare(Kit side, IEnumerable<CardFace> cards, Vector2 room)
    {
        ArtworkCache.Prepare(NightOf(side, new SKSize(room.X, room.Y)), room.X);
        ArtworkCache.Prepare(new SceneLight(_left, _scene), _scene.Width);
        ArtworkCache.Prepare(new SceneLight(_right, _scene), _scene.Width);
        ArtworkCache.Prepare(new TeamBadge(side), EmblemSize);
        foreach (CardFace face in cards)
        {
            ArtworkCache.Prepare(new CardShadow(face.Kind), CardWidth);
            Card.Prepare(face, CardWidth);
        }
    }

    /// <summary>Only lights up the stadium, for as long as the celebration takes. For a game that another page covers.</summary>
    public static void LightUpStadium()
    {
        Element sign = new() { Behaviours = [new AllLights()] };
        HomeStadium.Instance?.Children.Add(sign);
        new TweenSequence().For(sign).Call(SinksAt + Rises, sign.Destroy);
    }

    /// <summary>Starts the celebration.</summary>
    public void Play()
    {
        float foot = Stage.Current.Canvas.Y;
        _lights.Opacity = 0;
        _lamps.Fill = 0;
        TweenSequence all = new TweenSequence().For(this)
            .Join(_endZone.MoveTo(0, 0, Rises).From(new(0, foot)))
            .Join(_turf.MoveTo(0, GoalLineAt, Rises).From(new(0, foot)))
            .Call(LampsAt, () => _lights.LightUp())
            .Insert(LampsAt, _lamps.FillTo(1, Motions.Count))
            .Insert(LampsAt, this.Animate(static () => 0, value => _lamps.Round = value, Rounds, new Pace(SinksAt + Rises - LampsAt, Eases.Linear)))
            .Land(_emblem, EmblemAt, from: 1.6f, falling: 0.12f)
            .Land(_word, WordAt, from: 1.35f, falling: 0.12f)
            .Call(WordAt, Shake);
        for (int i = 0; i < _heroes.Length; i++)
        {
            _heroes[i].Hide();
            all.Call(_leaps[i], _heroes[i].Leap).Call(_counts[i], _earnings[i].Count).Call(_counts[i], () => _lights.LightUp());
            _earnings[i].Waits = true;
        }
        all.Call(SinksAt, Sink);
    }

    /// <summary>Sets the points that a card has earned. They may arrive while the celebration is running.</summary>
    public void ShowPoints(int card, float points) => _earnings[card].Points = points;

    private static Night NightOf(Kit side, SKSize size)
    {
        Color color = side.Deep;
        return new Night(size, 900, 1000, color.Mix(Color.White, 0.2f), (0.35f, color), (0.72f, color.Mix(Palette.Ink, 0.62f)), color.Mix(Palette.Ink, 0.95f));
    }

    private static Element InTheMiddle(Element[] things) => new() { Place = Place.TopCentre(0, _scene.Width, _scene.Height), Children = [.. things] };

    /// <summary>Everything below the text shakes as it lands.</summary>
    private void Shake()
    {
        const float way = 12;
        foreach (Element below in (Element[])[_ground, _turf])
            below.MoveTo(below.Position, Motions.Panel).From(below.Position + new Vector2(0, way));
    }

    /// <summary>Everything moves down out of the window, and the game is visible again.</summary>
    private void Sink()
    {
        if (_isSinking)
            return;
        _isSinking = true;
        float foot = Stage.Current.Canvas.Y;
        Pace sinking = new(Rises, Eases.Leave);
        new TweenSequence().For(this).Join(_endZone.MoveTo(0, foot, sinking)).Join(_turf.MoveTo(0, foot, sinking)).Then(() =>
        {
            Destroy();
            Guard.Raise(Ended);
        });
    }

    /// <summary>A card that jumps up from behind the goal line.</summary>
    private sealed class Hero : Element
    {
        private const float LeapsBy = 120, LeansBy = 6;

        private static readonly Pace _rising = new(0.26f, Eases.OutQuad), _falling = new(0.1f, Eases.InQuad);

        private readonly float _lean;

        public Hero(CardFace face, float x, bool isLeft)
        {
            float height = Card.HeightOf(CardWidth);
            _lean = isLeft ? -LeansBy : LeansBy;
            Place = Place.At(x + CardWidth / 2, CardAt + height, CardWidth, height) with { Pivot = new(0.5f, 1) };
            Children = [new Art(new CardShadow(face.Kind), CardWidth), new Card(face, CardWidth)];
        }

        public void Hide() => Position = Position with { Y = GoalLineAt + 1.1f * Place.Size.Y };

        public void Leap()
        {
            float stands = CardAt + Place.Size.Y;
            new TweenSequence().For(this)
                .Append(this.MoveTo(Position with { Y = stands - LeapsBy }, _rising))
                .Append(this.MoveTo(Position with { Y = stands }, _falling))
                .Join(this.TurnTo(_lean, _rising.Seconds + _falling.Seconds))
                .Append(this.TurnTo(0, Motions.Panel));
        }
    }

    /// <summary>The points of a card. They may be known before or after the time at which they are shown.</summary>
    private sealed class Earnings : LocalizedText
    {
        private static readonly Pace _counting = new(0.5f, Eases.Linear);

        public Earnings() : base(TextStyle.Hero with { Size = 200 }, Palette.Chalk) => Align = Align.Centre;

        /// <summary>Whether it is too early to show the points.</summary>
        public bool Waits { private get; set; }

        public float? Points
        {
            private get;
            set
            {
                if (field == value)
                    return;
                field = value;
                if (!Waits)
                    Count();
            }
        }

        private float Counted
        {
            get;
            set
            {
                field = value;
                TextData = TextData.Markup(value < 0 ? "[POINTS]" : "+[POINTS]").With("[POINTS]", NumberLocalizationHelper.FormatNumber(value, 1));
            }
        }

        public void Count()
        {
            Waits = false;
            if (Points is { } points)
                this.Animate(() => Counted, value => Counted = value, points, _counting);
        }
    }
}
