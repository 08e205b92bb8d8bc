using Zarn.Engine.Motion;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Collection;

/// <summary>The panel at the foot with the chosen copies and what they bring. It is low while it is empty.</summary>
internal sealed class RecycleBinPanel : Element
{
    /// <summary>Its height with and without cards.</summary>
    public const float FullHeight = 416, EmptyHeight = 176;

    /// <summary>Radius of its upper corners.</summary>
    public const float CornerRadius = 24;

    private const float CardWidth = 112, CardGap = 24, CardsTop = 32, CardsHeight = 200, UndoSize = 56, UndoOut = 16, AboveFoot = 48, ContentWidth = 1000, ButtonHeight = 128;

    private readonly Row _cards = new() { Gap = CardGap, Padding = new Insets(ListRow.SideMargin, CardsTop, ListRow.SideMargin, 0), Across = Align.Start };
    private readonly ScrollView _view;
    private readonly CurrencyAmount _dust = new(CurrencyType.DustCurrency, TextStyle.Title), _coins = new(CurrencyType.MainCurrency, TextStyle.Title);
    private readonly Button _recycle = new(default, ButtonKind.Primary, ButtonSize.Main) { Grow = 1 };
    private readonly Element _content;
    private readonly LocalizedText _hint = new(Texts.Recycle_Choose, TextStyle.Lead, Palette.TextDiamond2) { Place = Place.Top(height: EmptyHeight), Align = Align.Centre };
    private readonly Action<CardCollectionViewModel> _undone;
    private readonly Dictionary<CardCollectionViewModel, Element> _places = [];
    private Tween? _motion;
    private bool _isRising;

    /// <param name="undone">Called with a copy that the player has taken out again.</param>
    /// <param name="recycle">Called when the player wants to recycle all copies.</param>
    public RecycleBinPanel(Action<CardCollectionViewModel> undone, Action recycle)
    {
        _undone = undone;
        _recycle.Pressed += recycle;
        _view = new ScrollView { Place = Place.Top(height: CardsHeight), Sideways = true, UpAndDown = false, Content = _cards };
        Row foot = new()
        {
            Place = Place.TopCentre(FullHeight - AboveFoot - ButtonHeight, ContentWidth, ButtonHeight),
            Gap = 32,
            Children = [_dust, _coins, _recycle],
        };
        _content = new Element { Place = Place.Top(height: FullHeight), Active = false, Children = [_view, foot] };
        Place = Place.Bottom(height: EmptyHeight);
        Mask = Mask.Rectangle;
        Add(new KeptFree());
        Children = [new Box(Palette.Default_1, CornerRadius) { Place = Place.Fill(0, 0, 0, -CornerRadius) }, _hint, _content];
    }

    /// <summary>Shows the copies in the bin, the last one at the end.</summary>
    public void Show(RecycleBin bin)
    {
        bool isFull = bin.Copies.Count > 0;
        if (_content.Active != isFull)
        {
            (_content.Active, _hint.Active) = (isFull, !isFull);
            _motion?.Kill();
            Height = isFull ? FullHeight : EmptyHeight;
            _isRising = isFull;
            if (!isFull && ActiveInTree)
                _motion = this.HeightTo(EmptyHeight, Motions.Panel).From(FullHeight);
        }
        foreach (CardCollectionViewModel gone in _places.Keys.Except(bin.Copies).ToArray())
        {
            _places[gone].Destroy();
            _places.Remove(gone);
        }
        foreach (CardCollectionViewModel copy in bin.Copies.Where(copy => !_places.ContainsKey(copy)))
            _cards.Children.Add(_places[copy] = MakePlace(copy));
        (int dust, int coins) = bin.Worth;
        _dust.Show(dust);
        _coins.Show(coins);
        _recycle.Text = Texts.Recycle_Cards(bin.Copies.Count);
        _recycle.Interactable = dust > 0;
    }

    /// <summary>Animates a card that flies to its place in the bin, and scrolls to that place.</summary>
    public void Catch(CardCollectionViewModel copy, Element from)
    {
        Element place = _places[copy];
        Stage.Current.LayOut();
        _view.Offset = _view.OffsetThatCentres(place);
        // Until the card can be seen there, a press is meant for a card that the panel has just covered.
        (place.Opacity, place.BlocksInput) = (0, false);
        Flight.Throw(new Card(copy.CardValue.GetFace(), CardWidth), from, place).OnKill(Appear).Then(Appear);
        // With the first card the panel rises, and the card flies to where its place will be after that.
        if (_isRising)
            _motion = this.HeightTo(FullHeight, Motions.Panel).From(EmptyHeight);
        _isRising = false;

        void Appear() => (place.Opacity, place.BlocksInput) = (1, true);
    }

    private Element MakePlace(CardCollectionViewModel copy) => new()
    {
        Width = CardWidth,
        Children =
        [
            new CardButton(new Card(copy.CardValue.GetFace(), CardWidth)) { Press = () => _undone(copy) },
            new UndoMark(UndoSize, isOverPicture: false) { Place = Place.AtRight(-UndoOut, -UndoOut, UndoSize, UndoSize) },
        ],
    };
}
