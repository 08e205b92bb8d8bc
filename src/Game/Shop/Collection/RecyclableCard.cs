using System.Numerics;
using Zarn.Engine.Motion;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;

namespace Zarn.Shop.Collection;

/// <summary>A copy that can be recycled, with its level and the dust that it gives. Once it is chosen, it is faint.</summary>
internal sealed class RecyclableCard : Element
{
    private const float BelowCard = 28, RowHeight = 40, Below = 3, UndoSize = 112, Faint = 0.35f, MarkHeight = 28;

    private readonly CardServices _services;
    private readonly CardButton _card;
    private readonly UndoMark _undo = new(UndoSize, isOverPicture: true) { Opacity = 0 };
    private readonly HashMarks _level = new(0, CardFace.TopLevel, height: MarkHeight) { Color = Palette.TextDiamond1 };
    private readonly CurrencyAmount _dust = new(CurrencyType.DustCurrency, TextStyle.Number);
    private readonly Row _worth;
    private CardCollectionViewModel? _shown;
    private Tween? _motion;

    /// <param name="services">What it needs of the rest of the game.</param>
    /// <param name="pressed">Called with the copy that was pressed, and the element that shows it.</param>
    public RecyclableCard(CardServices services, Action<CardCollectionViewModel, Element> pressed)
    {
        _services = services;
        _card = new CardButton(new Card { Place = Place.Top() }) { Sound = "" };
        _card.Pressed += () => pressed(_shown!, _card);
        _worth = new Row { Padding = new Insets(8, 0), Children = [_level, new Element { Grow = 1 }, _dust] };
        Children = [_card, _worth, _undo];
    }

    /// <summary>How far it is faded out because it was chosen, from 0 to 1.</summary>
    private float InBin
    {
        get;
        set
        {
            field = value;
            _card.Card.Strength = _worth.Opacity = float.Lerp(1, Faint, value);
            _undo.Opacity = value;
        }
    }

    public void Show(CardCollectionViewModel copy, bool isInBin)
    {
        // Only a change of the same copy is animated, not the reuse of this view for another one while scrolling.
        _motion?.Kill();
        if (copy == _shown && ActiveInTree)
            _motion = this.Animate(() => InBin, share => InBin = share, isInBin ? 1 : 0, Motions.Quick);
        else
            InBin = isInBin ? 1 : 0;
        _shown = copy;
        _card.Subject = copy;
        _card.Card.Face = copy.CardValue.GetFace();
        _level.Lit = copy.CardValue.Level;
        _dust.Show((int)(_services.GetDust(copy.CardValue)?.DustValue ?? 0));
    }

    protected override Vector2 MeasureContent(float width) => new(width, Card.HeightOf(width) + BelowCard + RowHeight + Below);

    protected override void OnResized()
    {
        float card = Card.HeightOf(Width);
        _worth.Place = Place.Top(card + BelowCard, RowHeight);
        _undo.Position = new((Width - UndoSize) / 2, (card - UndoSize) / 2);
        base.OnResized();
    }
}
