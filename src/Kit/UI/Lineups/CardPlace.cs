/*
 * Shows one slot of a line-up with two buttons on the same spot, one for a card and one for a
 * missing position; Show makes one of them active. The points and the arrow share the spot below
 * in the same way: the text is blank in an empty slot, and the arrow appears only in an empty slot
 * that is next. The constructor ends with a first Show, so a slot stays empty until its owner
 * shows it a card.
 */
using Material.Icons;
using SkiaSharp;
using Zarn.UI.Behaviours;
using Zarn.UI.Cards;
using Zarn.UI.Sounds;

namespace Zarn.UI.Lineups;

/// <summary>A slot of a line-up: the card with its points below, or the position that is still missing.</summary>
public sealed class CardPlace : Element
{
    private const float ArrowSize = 36, PointsGap = 24;

    private readonly CardButton _card;
    private readonly EmptyPlace _empty;
    private readonly LocalizedText _points = new(TextStyle.Number, Palette.TextDiamond2) { Align = Align.Centre };
    private readonly Icon _arrow = new(MaterialIconKind.ArrowDownBold, Palette.AccentText, ArrowSize);

    /// <summary>An empty slot for cards of this width.</summary>
    public CardPlace(float width, bool withPoints = true, Action? press = null, string sound = Sfx.Click, bool isSwitch = false)
    {
        float cardHeight = Card.HeightOf(width);
        _card = new CardButton(new Card { Place = Place.Top() }) { Press = press, Sound = sound, IsSwitch = isSwitch };
        _empty = new EmptyPlace(width) { Place = Place.Top(height: cardHeight), Press = press, Sound = sound, IsSwitch = isSwitch };
        _points.Place = Place.Top(cardHeight + PointsGap, _points.Style.CapitalHeight);
        _arrow.Place = Place.TopCentre(cardHeight + PointsGap, ArrowSize, ArrowSize);
        Place = Place.At(0, 0, width, HeightOf(width, withPoints));
        // Without points, neither the text nor the arrow is a child; Show still sets them, but
        // they aren't seen. HeightOf drops their space by the same flag.
        Children = withPoints ? [_empty, _card, _points, _arrow] : [_empty, _card];
        Show(new LineupCard());
    }

    /// <summary>The card in the slot, as the start or end of an animation.</summary>
    public Card Card => _card.Card;

    /// <summary>The height of a slot for cards of this width.</summary>
    public static float HeightOf(float width, bool withPoints) =>
        Card.HeightOf(width) + (withPoints ? PointsGap + TextStyle.Number.CapitalHeight : 0);

    /// <summary>Runs an action when the player holds the pointer on the card.</summary>
    internal void OnHeld(Action held) => _card.Add(new LongPress(held));

    /// <summary>Shows a card, or the missing position.</summary>
    public void Show(LineupCard card)
    {
        bool isEmpty = card.Face is null;
        (_card.Active, _empty.Active) = (!isEmpty, isEmpty);
        Card.Face = card.Face;
        (Card.IsSelected, Card.IsAvailable, Card.IsLive, Card.Mark) = (card.IsSelected, card.IsAvailable, card.IsLive, card.Mark);
        _empty.Show(card);
        _points.TextData = isEmpty ? default : card.Points;
        // Being unavailable outranks being earned, so a card after its game loses the colour of
        // earned points.
        _points.Color = !card.IsAvailable ? Palette.TextDiamond5 : card.IsEarned ? Palette.TextDiamond1 : Palette.TextDiamond2;
        _arrow.Active = isEmpty && card.IsNext;
    }

    private sealed class EmptyPlace : ButtonBase
    {
        private const float Radius = 12, NextLine = 6, SelectedLine = 4, PositionSize = 56, UsualWidth = 168;

        private readonly LocalizedText _position;
        private LineupCard _shown = new();

        public EmptyPlace(float width)
        {
            // The letters grow with the square root of the width, slower than the slot: 56 at a
            // width of 168, but 28 at 42, where a straight scale would give 14.
            _position = new LocalizedText(TextStyle.Head with { Size = PositionSize * MathF.Sqrt(width / UsualWidth) }) { Place = Place.Fill(width / 12, 0, width / 12, 0), Align = Align.Centre };
            Children = [_position];
        }

        public override bool IsNextThing => _shown.IsNext;

        protected override Outline Outline => new(new Area(0, 0, Width, Height), Radius);

        public void Show(LineupCard card)
        {
            _shown = card;
            _position.TextData = card.Position;
            _position.Color = card.IsNext ? Palette.AccentText : Palette.TextDiamond5;
            Redraw();
        }

        protected override void DrawGround(SKCanvas canvas)
        {
            canvas.DrawRoundRect(0, 0, Width, Height, Radius, Radius, Brush.Fill(Palette.Default_1));
            // A slot that is both next and selected gets only the line for next.
            if (_shown.IsNext)
                DrawLine(canvas, Palette.Accent, NextLine);
            else if (_shown.IsSelected)
                DrawLine(canvas, Palette.Light, SelectedLine);
        }

        /// <summary>
        /// A stroke lies half on each side of its path, so the path moves in by half the line. A
        /// line of 6 starts at 3 with radius 9, and its outer edge meets the ground's edge and
        /// radius of 12.
        /// </summary>
        private void DrawLine(SKCanvas canvas, ColorSetting color, float line) =>
            canvas.DrawRoundRect(line / 2, line / 2, Width - line, Height - line, Radius - line / 2, Radius - line / 2, Brush.Stroke(color, line));
    }
}
