using Material.Icons;
using SkiaSharp;
using Zarn.Engine;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.UI.Cards;
using Zarn.UI.Colors;

namespace Zarn.UI.Lineups;

/// <summary>A place of a line-up: the card in it with its points below, or what position is still missing.</summary>
public sealed class CardPlace : ButtonBase
{
    private const float Radius = 12, NextLine = 6, ArrowSize = 36, PointsGap = 24, PositionSize = 56, UsualWidth = 168;

    private readonly Card _card;
    private readonly LocalizedText _position;
    private readonly LocalizedText _points = new(TextStyle.Number, Palette.TextDiamond2) { Align = Align.Centre };
    private readonly Icon _arrow = new(MaterialIconKind.ArrowDownBold, Palette.AccentText, ArrowSize);
    private readonly float _cardHeight;
    private LineupCard _shown = new();

    /// <summary>An empty one for cards of this width, with room for points below it unless told otherwise.</summary>
    public CardPlace(float width, bool withPoints = true)
    {
        _card = new Card { Place = Place.Top() };
        _cardHeight = Card.HeightOf(width);
        _position = new LocalizedText(TextStyle.Head with { Size = PositionSize * MathF.Sqrt(width / UsualWidth) })
        {
            Place = Place.Top(height: _cardHeight, margin: width / 12),
            Align = Align.Centre,
        };
        _points.Place = Place.Top(_cardHeight + PointsGap, _points.Style.CapitalHeight);
        _arrow.Place = Place.TopCentre(_cardHeight + PointsGap, ArrowSize, ArrowSize);
        Place = Place.At(0, 0, width, HeightOf(width, withPoints));
        Children = withPoints ? [_card, _position, _points, _arrow] : [_card, _position];
        Show(_shown);
    }

    /// <summary>Height of one for cards of a width.</summary>
    public static float HeightOf(float width, bool withPoints) =>
        Card.HeightOf(width) + (withPoints ? PointsGap + TextStyle.Number.CapitalHeight : 0);

    /// <summary>The card that is in it, for what flies from here.</summary>
    public Card Card => _card;

    /// <inheritdoc/>
    public override bool IsNextThing => _shown is { IsNext: true, Face: null };

    /// <inheritdoc/>
    protected override Outline Outline => new(new Area(0, 0, Width, _cardHeight), Radius);

    /// <inheritdoc/>
    protected override float RingDistance => 12;

    /// <inheritdoc/>
    protected override bool IsPicture => true;

    /// <summary>Shows what is in it.</summary>
    public void Show(LineupCard card)
    {
        _shown = card;
        bool isEmpty = card.Face is null;
        _card.Face = card.Face;
        _card.Active = !isEmpty;
        (_card.IsSelected, _card.IsAvailable, _card.IsLive, _card.Mark) = (card.IsSelected, card.IsAvailable, card.IsLive, card.Mark);
        _points.TextData = isEmpty ? default : card.Points;
        _points.Color = card.IsAvailable ? Palette.TextDiamond2 : Palette.TextDiamond5;
        _position.TextData = card.Position;
        _position.Active = isEmpty;
        _position.Color = card.IsNext ? Palette.AccentText : Palette.TextDiamond5;
        _arrow.Active = isEmpty && card.IsNext;
        Redraw();
    }

    /// <inheritdoc/>
    protected override void DrawGround(SKCanvas canvas)
    {
        if (_shown.Face is not null) return;
        canvas.DrawRoundRect(0, 0, Width, _cardHeight, Radius, Radius, Brush.Fill(Palette.Default_1));
        (ColorSetting Color, float Width)? line = _shown.IsNext ? (Palette.Accent, NextLine) : _shown.IsSelected ? (Palette.Light, 4) : null;
        if (line is not { } edge) return;
        (ColorSetting color, float width) = edge;
        canvas.DrawRoundRect(width / 2, width / 2, Width - width, _cardHeight - width, Radius - width / 2, Radius - width / 2, Brush.Stroke(color, width));
    }
}
