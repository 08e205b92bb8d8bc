using Material.Icons;
using Zarn.Engine.Motion;
using Zarn.Events;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Collection;

/// <summary>Filters cards by rarity. When closed it is a single button, and all cards are shown.</summary>
internal sealed class RarityFiltersManager : Element
{
    private const float BarHeight = 72, ChipsLeft = 84, Apart = 0.04f;

    private readonly Button _open;
    private readonly Element _bar;
    private readonly FilterChips _chips;

    /// <param name="chosen">Called with the chosen rarity; Undefined for all.</param>
    /// <param name="first">The rarity that is chosen at first.</param>
    public RarityFiltersManager(Action<CardRarity> chosen, CardRarity first = CardRarity.Undefined)
    {
        _chips = new FilterChips(CardChips.Rarities())
        {
            Place = Place.Fill(ChipsLeft, 0, 0, 0),
            Padding = 0,
        };
        _open = new Button(Texts.Collection_Rarity, size: ButtonSize.Small, icon: MaterialIconKind.ChevronRight) { IconLast = true, Height = BarHeight, Press = () => SetFiltersMenuOpen(true) };
        IconButton close = new(MaterialIconKind.ChevronLeft, IconButtonGround.Alone) { Width = BarHeight, Height = BarHeight, Tip = Texts.Button_Close, Press = () => SetFiltersMenuOpen(false) };
        _bar = new Element { Place = Place.Fill(ListRow.SideMargin, 0, ListRow.SideMargin, 0), Children = [close, _chips] };
        (_open.Place, _open.Active) = (Place.At(ListRow.SideMargin, 0, height: BarHeight), false);
        Place = Place.Top(height: BarHeight);
        Children = [_open, _bar];
        _chips.OnSwapToMenu((int)first);
        _chips.Chosen += rarity => chosen((CardRarity)rarity);
    }

    public bool IsOpen => _bar.Active;

    /// <summary>Opens the filter with the rarest cards that the player has, or closes it, which shows all cards again.</summary>
    public void SetFiltersMenuOpen(bool open)
    {
        if (open == IsOpen)
            return;
        (_bar.Active, _open.Active) = (open, !open);
        if (!open)
        {
            _chips.Choose((int)CardRarity.Undefined);
            return;
        }
        _chips.Choose((_chips.SubMenuButtons.Cast<Chip>().LastOrDefault(static chip => chip.Count > 0) ?? _chips.SubMenuButtons[0]).MenuIndex);
        for (int i = 0; i < _chips.SubMenuButtons.Count; i++)
            _chips.SubMenuButtons[i].FadeTo(1, Motions.Quick).From(0).Delay(i * Apart);
    }

    /// <summary>Shows how many cards there are of each rarity.</summary>
    public void SetCardCount(CardCounter counter)
    {
        foreach (Chip chip in _chips.SubMenuButtons.Cast<Chip>())
            chip.Count = chip.MenuIndex == (int)CardRarity.Undefined ? counter.NbAllCollectionsCards : counter.GetCardCountForRarity((CardRarity)chip.MenuIndex);
    }
}
