using System.Globalization;
using SkiaSharp;
using Zarn.Engine.Motion;
using Zarn.UI.Football;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;
using Zarn.UI.Stadium;

namespace Zarn.UI.Moments;

/// <summary>The end of a game: two athletes with their teams' points on their backs, and light on the winner. The guests are on the left.</summary>
public sealed class ClosingSplash : Element
{
    private const float Opening = 0.32f, AthletesRise = 0.5f, WinnerAt = 1, Step = 0.5f, WinnerStays = 1.4f, ResultOpensAfter = 0.16f, Closing = 0.48f;
    private const float FigureWidth = 600, Taller = 1.22f, Smaller = 0.94f, EmblemSize = 256;

    private static readonly SKSize _scene = new(1080, 1920);

    private readonly Half _road, _home;
    private readonly Element _words, _night, _foot;
    private TweenSequence? _playing;
    private bool _isClosing;

    /// <param name="road">The guests and their points.</param>
    /// <param name="home">The home team and its points.</param>
    /// <param name="words">The text that names the winner.</param>
    public ClosingSplash((TeamLook Team, int Score) road, (TeamLook Team, int Score) home, TextData words)
    {
        Place = Place.Fill();
        Mask = Mask.Rectangle;
        Slash slash = new(IsMirrored: road.Score > home.Score);
        _road = new Half(new Kit(road.Team, OnTheRoad: true), road.Score, road.Score.CompareTo(home.Score), isLeft: true, slash);
        _home = new Half(new Kit(home.Team), home.Score, home.Score.CompareTo(road.Score), isLeft: false, slash);
        _night = new Box(Palette.Ink) { Place = Place.Fill() };
        _foot = new SplashFoot(slash);
        _words = new LocalizedText(words, TextStyle.Hero, Palette.Chalk) { Place = Place.Top(1688, margin: 40), Align = Align.Centre, SmallestScale = 0.4f };
        _words.Add(new KeptFree());
        Children =
        [
            _night,
            // The loser's half comes later, as it has to cover the winner's light where that reaches into it.
            .. (Element[])(slash.IsMirrored ? [_road.Ground, _home.Ground] : [_home.Ground, _road.Ground]),
            .. (Element[])(slash.IsMirrored ? [_home.Figure, _road.Figure] : [_road.Figure, _home.Figure]),
            _foot, _road.Foot, _home.Foot,
            new Element { Place = Place.TopCentre(0, _scene.Width, _scene.Height), Children = [_words] },
            new PressToEnd(Close),
        ];
        Add(new BackAction(Close));
    }

    /// <summary>Raised once, when the screen with the result may open below it.</summary>
    public event Action? Opened;

    /// <summary>Starts the animation. A press ends it early.</summary>
    public void Play()
    {
        this.PlaySfx(Sfx.Splash);
        _words.Opacity = 0;
        _playing = new TweenSequence().For(this);
        _road.Come(_playing);
        _home.Come(_playing);
        _playing
            .Call(WinnerAt, () =>
            {
                this.PlaySfx(Sfx.Winner);
                _words.LightUp();
                _road.ShowWinner();
                _home.ShowWinner();
            })
            .Call(WinnerAt + WinnerStays, Close);
    }

    private void Close()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        _playing?.Kill();
        _night.Destroy();
        // Each half of the splash takes its half of this dark area along.
        _foot.Active = false;
        TweenSequence parting = new TweenSequence().For(this);
        foreach (Half half in (Half[])[_road, _home])
            half.Go(parting);
        parting
            .Join(_words.MoveBy(0, _scene.Height - _words.Position.Y, Motions.Panel.Leaving))
            .Call(ResultOpensAfter, () => Guard.Raise(Opened))
            .Call(Closing, Destroy);
    }

    /// <summary>One team's half of the splash. It is built in its final state; <see cref="Come"/> starts from the beginning.</summary>
    private sealed class Half
    {
        /// <summary>The winner's pose, with raised hands.</summary>
        private static readonly AthleteLook _cheering = new(AthletePose.WR);

        private static readonly Pace _parting = new(Closing, Eases.Leave);

        /// <summary>How much darker the loser's half gets.</summary>
        private const float InTheShade = 0.88f;

        private readonly int _standing;
        private readonly bool _isLeft;
        private readonly Element _dark;
        private readonly Element? _light;
        private readonly Art _athlete;

        /// <param name="kit">The team's kit.</param>
        /// <param name="score">The team's points.</param>
        /// <param name="standing">More than 0 for the winner, 0 in a tie, less for the loser.</param>
        /// <param name="isLeft">Whether it is the left half.</param>
        /// <param name="slash">The slash between the halves. It leans away from the winner.</param>
        public Half(Kit kit, int score, int standing, bool isLeft, Slash slash)
        {
            (_standing, _isLeft) = (standing, isLeft);
            Foot = new SplashFoot(slash, isLeft) { Active = false };
            // These places are for a winner on the right, who stands closer.
            (float middle, float top, float width, float emblem) = standing switch
            {
                > 0 => (752, 836, Taller * FigureWidth, 828),
                < 0 => (250, 1000, Smaller * FigureWidth, 288),
                _ when isLeft => (270, 940, FigureWidth, 288),
                _ => (810, 940, FigureWidth, 828),
            };
            if (slash.IsMirrored)
                (middle, emblem) = (_scene.Width - middle, _scene.Width - emblem);
            // Pale jerseys would be grey in the shade, so some of the team's deep colour is mixed in.
            Color shade = kit.Jersey.Mix(kit.Deep, 0.44f).Mix(Palette.Ink, 0.3f);
            _dark = new Element
            {
                Place = Place.Fill(),
                Opacity = standing < 0 ? 1 : 0,
                Children = [new SplashGround(kit.Deep.Mix(Palette.Ink, 0.72f), shade, isLeft, slash), EmblemOf(kit.Jersey)],
            };
            Ground = new Element { Place = Place.Fill(), Children = [new SplashGround(kit, isLeft, slash), EmblemOf(kit.Text), _dark] };
            if (standing >= 0)
            {
                Floodlight lamp = new(new(960, 150), 22) { Columns = 4, Rows = 4, LampDistance = 38, LampRadius = 14, LampDegrees = 18, BeamLength = 1400, BeamStart = 80, BeamEnd = 320, Strength = 0.45f };
                // The light lies below the emblem, because it would make a dark one pale.
                Ground.Children.Insert(1, _light = SceneLight.Over(isLeft ? lamp.Mirrored(_scene.Width) : lamp, _scene));
            }
            AthleteLight light = new(0.5f, standing < 0 ? 0 : 1, Color.White);
            AthleteFigure athlete = new(kit, score.ToString(CultureInfo.InvariantCulture), light) { Look = standing > 0 ? _cheering : AthleteLook.Plain };
            float height = width * athlete.Box.Height / athlete.Box.Width;
            // He grows from his feet in the dark, so that the edge at which he is cut off never shows.
            Figure = InTheMiddle(_athlete = new Art(new CutOff(athlete), width) { Place = Place.At(middle, top + height, width, height) with { Pivot = new(0.5f, 1) } });
            Figure.Brightness = standing < 0 ? InTheShade : 1;

            Element EmblemOf(Color color) =>
                InTheMiddle(new Art(new EmblemDrawing(kit.Team.Emblem, color), EmblemSize) { Place = Place.At(emblem - EmblemSize / 2, 452 - EmblemSize / 2, EmblemSize) });
        }

        public Element Ground { get; }

        public Element Figure { get; }

        /// <summary>Its half of the dark area at the bottom, shown when the halves part.</summary>
        public Element Foot { get; }

        public void Come(TweenSequence sequence)
        {
            _light?.Opacity = 0;
            _dark.Opacity = 0;
            Figure.Brightness = 1;
            float aside = (_isLeft ? -1 : 1) * ScreenColumn.WidthAround(Ground);
            sequence.Join(Ground.MoveTo(0, 0, Opening).From(new(aside, 0)));
            sequence.Join(Figure.MoveTo(Figure.Position, AthletesRise).From(Figure.Position with { Y = _scene.Height }));
            if (_standing > 0)
                _athlete.Scale = new(1 / Taller);
        }

        public void ShowWinner()
        {
            _light?.LightUp();
            if (_standing < 0)
            {
                _dark.FadeTo(1, Step);
                Figure.Animate(() => Figure.Brightness, value => Figure.Brightness = value, InTheShade, Step);
            }
            else if (_standing > 0)
                _athlete.ScaleTo(1, Step);
        }

        /// <summary>Moves out of the window to its own side. The lamp is switched off first, as its light would be visible beside the half.</summary>
        public void Go(TweenSequence sequence)
        {
            float aside = (_isLeft ? -1 : 1) * Ground.Width;
            Foot.Active = true;
            foreach (Element part in (Element[])[Ground, Figure, Foot])
                sequence.Join(part.MoveBy(aside, 0, _parting));
            if (_light is not null)
                sequence.Join(_light.FadeTo(0, Motions.Press));
        }

        private static Element InTheMiddle(Art art) => new() { Place = Place.TopCentre(0, _scene.Width, _scene.Height), Children = [art] };
    }
}
