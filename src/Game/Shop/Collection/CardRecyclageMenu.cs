using Material.Icons;
using Zarn.Online.Tracking;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Sounds;

namespace Zarn.Shop.Collection;

/// <summary>The page on which the player chooses cards to recycle.</summary>
internal sealed class CardRecyclageMenu : Page
{
    private const float LevelsHeight = 88, ChipsGap = 24, BelowCards = 56;

    private readonly CardServices _services;
    private readonly CollectionCards _cards;
    private readonly RecycleBin _bin;
    private readonly CardRows<RecyclableCard> _rows;
    private readonly RecycleBinPanel _panel;
    private readonly Balance _dust = new(CurrencyTypeMap.Currencies[CurrencyType.DustCurrency]);
    private readonly RarityFiltersManager _rarities;
    private readonly CollectionScrollViewHeader _groups;
    private readonly Element _nothing = new() { Place = Place.Fill() };

    /// <param name="services">What the page needs of the rest of the game.</param>
    /// <param name="collection">The collection, whose filters and order this page takes over at first.</param>
    public CardRecyclageMenu(CardServices services, CollectionCards collection)
    {
        _services = services;
        _cards = new CollectionCards();
        _cards.Follow(collection);
        _bin = new RecycleBin(services);
        _rarities = new RarityFiltersManager(rarity => Narrow(() => _cards.Rarity = rarity), _cards.Rarity);
        _groups = new CollectionScrollViewHeader(_cards, ShowOthers);
        _rows = new CardRows<RecyclableCard>(() => new RecyclableCard(services, Toggle), (place, index) => place.Show(_cards.Shown[index], _bin.Holds(_cards.Shown[index])))
        {
            Place = Over(RecycleBinPanel.EmptyHeight),
            TopPadding = 32,
            BottomPadding = BelowCards,
            FaceOf = index => _cards.Shown[index].CardValue.GetFace(),
        };
        _panel = new RecycleBinPanel(Keep, Recycle);
        Column top = new() { Gap = ChipsGap, Children = [MakeLevels(), _rarities, _groups] };
        Children = [new Column { Place = Place.Fill(0, ScreenBar.BarHeight, 0, 0), Children = [top, new Element { Grow = 1, Children = [_rows, _nothing] }] }, _panel, new ScreenBar(Texts.Recycle_Title, Close, MaterialIconKind.Close) { Right = [_dust], IsOverGrid = true }];
        Follow(services.Store.PlayerCurrencies, _ => _dust.Amount = services.Store.GetBalance(CurrencyType.DustCurrency));
        Follow(services.Store.CardsInInventory, Show);
        TrackingEvents.SendSubMenuOpenedEvent("Collection", "Card recycle");
    }

    /// <summary>The chosen cards, one entry for each copy.</summary>
    public IReadOnlyList<CardValue> Chosen => [.. _bin.Copies.Select(static copy => copy.CardValue)];

    /// <summary>Whether a copy is chosen.</summary>
    internal bool Holds(CardCollectionViewModel copy) => _bin.Holds(copy);

    /// <summary>The place of the list, which ends behind the rounded corners of the panel at the foot.</summary>
    private static Place Over(float foot) => Place.Fill(0, 0, 0, foot - RecycleBinPanel.CornerRadius);

    /// <summary>A row with the coins that the lowest level of each rarity brings.</summary>
    private Row MakeLevels()
    {
        const float badgeHeight = 56;
        Row row = new()
        {
            Height = LevelsHeight,
            Padding = new Insets(ListRow.SideMargin, 16, ListRow.SideMargin, 0),
            Gap = 48,
            Children = [new LocalizedText(Texts.Recycle_LevelGives(1), TextStyle.Body, Palette.TextDiamond3) { Grow = 1 }],
        };
        foreach (CardRarity rarity in new[] { CardRarity.Common, CardRarity.Premium, CardRarity.Legendary })
        {
            if (_services.DustConfig.Value?.GetDustInfoByCardValue(rarity, 1) is not { } worth)
                continue;
            CurrencyUiData coins = CurrencyTypeMap.Currencies[CurrencyType.MainCurrency];
            row.Children.Add(new Row
            {
                Gap = 16,
                Children =
                [
                    new RarityBadge(CardRarityTypeMap.Rarities[rarity].Kind, badgeHeight),
                    new LocalizedText(TextData.Literal($"+{worth.SoftValue}"), TextStyle.Number),
                    new Icon(coins.TypeIcon, coins.Color, 36),
                ],
            });
        }
        return row;
    }

    /// <summary>Updates the page when the player's cards change.</summary>
    private void Show(IReadOnlyDictionary<Guid, CardValue> owned)
    {
        _cards.Take(owned.Values);
        _bin.Follow(owned);
        _panel.Active = !_cards.IsEmpty;
        ShowChoices();
        _rows.Change(_cards.Shown.Count);
        ShowBin();
    }

    private void Narrow(Action narrow)
    {
        narrow();
        ShowOthers();
    }

    /// <summary>Shows a new choice of cards from its top.</summary>
    private void ShowOthers()
    {
        ShowChoices();
        _rows.Cards = _cards.Shown.Count;
    }

    private void ShowChoices()
    {
        _rarities.Active = !_cards.IsEmpty;
        _rarities.SetCardCount(_cards.Counter);
        _groups.Show();
        _nothing.Children = _cards.Shown.Count > 0 ? []
            : [_cards.IsEmpty ? new EmptyState(MaterialIconKind.Lock, Texts.Recycle_AllLocked) : new EmptyState(MaterialIconKind.Cards, _cards.Missing)];
    }

    /// <summary>Puts a copy into the bin, or takes it out again.</summary>
    internal void Toggle(CardCollectionViewModel copy, Element from)
    {
        if (_bin.Holds(copy))
        {
            Keep(copy);
            this.PlaySfx(Sfx.Click);
            return;
        }
        _bin.Add(copy);
        Refresh();
        _panel.Catch(copy, from);
        this.PlaySfx(Sfx.Throw);
    }

    private void Keep(CardCollectionViewModel copy)
    {
        _bin.Remove(copy);
        Refresh();
    }

    private void Refresh()
    {
        ShowBin();
        _rows.Refresh();
    }

    /// <summary>Updates the bin. With cards in it, it is higher and leaves less room for the list.</summary>
    private void ShowBin()
    {
        _panel.Show(_bin);
        _rows.Place = Over(_bin.Copies.Count > 0 ? RecycleBinPanel.FullHeight : RecycleBinPanel.EmptyHeight);
    }

    private void Recycle() => new CardRecyclingConfirmation(_services, () => Chosen) { Recycled = Close, BalanceOf = currency => currency == CurrencyType.DustCurrency ? _dust : null }.Open(this);
}
