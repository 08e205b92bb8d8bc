using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;

namespace Zarn.Ftue.Welcome;

/// <summary>Explains the game in one picture and one sentence. A press anywhere leads on.</summary>
internal sealed class GameOfCards : NightLook
{
    private const float CardWidth = 420, FanTop = 470, FanMiddle = 1700, Spread = 13, TitleAt = 1352, TextAt = 1474, HintAbove = 72, HintIcon = 52, GroundFrom = 1100, GivesWayBy = 0.25f;

    private readonly PressToEnd _end;

    /// <param name="cards">Up to five cards, from left to right.</param>
    /// <param name="seen">Called when the player leads on.</param>
    public GameOfCards(IReadOnlyList<CardFace> cards, Action seen)
    {
        Place = Place.Fill();
        _end = new PressToEnd(seen);
        PackStage night = new() { Lamps = 1 };
        night.ShowPack(team: null);
        SceneMiddle middle = new()
        {
            Children =
            [
                new Fan(cards),
                new LocalizedText(Texts.Intro_Title, TextStyle.Score with { Size = 104 }) { Place = Place.Top(TitleAt, margin: ListRow.SideMargin), Align = Align.Centre },
                new LocalizedText(Texts.Intro_Description, TextStyle.Body with { Size = 34, LineSpacing = 1.5f }, Palette.TextDiamond2)
                {
                    Place = Place.Top(TextAt, margin: 60),
                    Align = Align.Centre,
                    MaxLines = 3,
                },
                new Row
                {
                    Place = Place.BottomCentre(HintAbove),
                    Gap = 24,
                    Children = [new Icon(MaterialIconKind.GestureTap, Palette.TextDiamond3, HintIcon), new LocalizedText(Texts.Hint_TapToContinue, TextStyle.Label, Palette.TextDiamond2)],
                },
            ],
        };
        Children = [night, new Fade(Palette.Ink.Fade(0), Palette.Ink) { Place = Place.Top(GroundFrom, TitleAt - GroundFrom - 60) }, new Box(Palette.Ink) { Place = Place.Fill(0, TitleAt - 62, 0, 0) }, middle, _end];
    }

    /// <summary>Gives way to the next screen, which comes from the right as a page. It takes no presses any more.</summary>
    public void GiveWay()
    {
        _end.Destroy();
        BlocksInput = false;
        this.MoveTo(-GivesWayBy * Width, 0, Motions.Screen).Then(Destroy);
    }

    /// <summary>Five cards fanned out as in a hand, the middle one in front.</summary>
    private sealed class Fan : Element
    {
        private static readonly int[] _fromBelow = [0, 4, 1, 3, 2];

        private readonly List<(Card Card, int Side)> _cards = [];

        public Fan(IReadOnlyList<CardFace> faces)
        {
            Place = Place.Fill();
            foreach (int index in _fromBelow.Where(index => index < faces.Count))
            {
                Card card = new(faces[index], CardWidth);
                _cards.Add((card, index - 2));
                Children.Add(card);
            }
        }

        protected override void OnStarted()
        {
            base.OnStarted();
            foreach ((Card card, int side) in _cards)
                card.TurnTo(Spread * side, Motions.Reveal).From(0);
        }

        protected override void Arrange()
        {
            base.Arrange();
            // All cards are rotated around the same point below them.
            foreach ((Card card, int side) in _cards)
            {
                float height = card.Measure(CardWidth).Y;
                card.Place = new Place(new(0.5f, 0), new(0.5f, 0), new(0.5f, (FanMiddle - FanTop) / height), new(0, FanMiddle), new(CardWidth, height));
            }
        }
    }
}
