using Material.Icons;
using Zarn.Events;
using Zarn.Online.Tracking;
using Zarn.Shop.Cards;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Cards;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.Shop.Collection;

/// <summary>The collection: all cards of the player, one place for each copy, with search, filters and recycling.</summary>
internal sealed class PlayerStore : Element
{
    private const float AboveCards = 32, BelowCards = 56, RowGap = 24;

    private readonly CardServices _services;
    private readonly CollectionCards _cards = new();
    private readonly CardRows<OwnedCard> _rows;
    private readonly Column _top;
    private readonly CollectionBar _bar;
    private readonly RarityFiltersManager _rarities;
    private readonly CollectionScrollViewHeader _groups;
    private readonly CollectionSearch _search;
    private readonly Offered _lesson, _lessonAlone;
    private readonly Element _nothing = new() { Place = Place.Fill() };
    private object? _held;
    private Sheet? _choices;

    public PlayerStore(CardServices services)
    {
        _services = services;
        // The offer scrolls with the cards. If no cards are visible, it stands above the text that says so.
        _lesson = OfferLesson(() => _cards.Shown.Count > 0, above: AboveCards);
        _lessonAlone = OfferLesson(() => _cards.Shown.Count == 0, above: AboveCards - RowGap);
        _rows = new CardRows<OwnedCard>(() => new OwnedCard(Open), (place, index) => place.Show(_cards.Shown[index].CardValue))
        {
            Place = Place.Fill(),
            Head = _lesson,
            TopPadding = AboveCards,
            BottomPadding = BelowCards,
            FaceOf = index => _cards.Shown[index].CardValue.GetFace(),
        };
        _bar = new CollectionBar(services, OpenSearch, OpenFilter, Recycle);
        _rarities = new RarityFiltersManager(rarity => Change(() => _cards.Rarity = rarity));
        _groups = new CollectionScrollViewHeader(_cards, Refresh);
        _search = new CollectionSearch(text => Change(() => _cards.SearchText = text), EndSearch);
        RosterBanner banner = new(BuySlots) { Place = Place.Top(margin: ListRow.SideMargin) };
        Element bannerPlace = new() { Children = [banner] };
        _top = new Column
        {
            Children = [_bar, new Column { Gap = RowGap, Children = [bannerPlace, _rarities, _groups, _lessonAlone] }],
        };
        Children = [new Column { Place = Place.Fill(), Children = [_top, _search, new Element { Grow = 1, Children = [_rows, new ListEnd(), _nothing] }] }];
        Follow(services.Roster.Status, status =>
        {
            banner.Show(status);
            bannerPlace.Active = banner.Active;
        });
        Follow(services.Store.Tokens, _ => ShowLesson());
        Follow(services.Store.CardsInInventory, _ => TakeCards());
        Follow(services.Store.LockedCards, _ => TakeCards());
        // A player without cards gets no change of them, so the currencies tell that the inventory was loaded.
        Follow(services.Store.PlayerCurrencies, _ => TakeCards());
    }

    /// <summary>The copies after filtering, in their order.</summary>
    public IReadOnlyList<CardCollectionViewModel> FilteredCardViewModels => _cards.Shown;

    /// <summary>Whether to offer a lesson. Not to a player who is searching or filtering.</summary>
    private bool IsLessonOffered => _cards is { SearchText: null, GroupBy: GroupBy.CardRarity or GroupBy.NoGrouping };

    /// <summary>
    /// Shows all cards, and counts their slots up from an earlier number. The counter does that by itself for slots that are bought here; this is for
    /// those that came otherwise.
    /// </summary>
    internal void AnimationCounterUpdate(int previousSlots, int newSlots)
    {
        _rarities.SetFiltersMenuOpen(false);
        _bar.CountSlots(previousSlots, newSlots);
    }

    /// <summary>Groups the cards.</summary>
    internal void Group(GroupBy by) => Change(() => _cards.GroupBy = by);

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // A page over the tab changes nothing, but who comes back from another tab begins at the top.
        if (FindAbove<PanelStrip>() is { } tabs && tabs.CurrentPanel != this)
            _rows.SnapToTop();
    }

    private Offered OfferLesson(Func<bool> hasPlace, float above) => new(() => IsLessonOffered && hasPlace() ? _services.FindLesson() : null)
    {
        Padding = new Insets(ListRow.SideMargin, above, ListRow.SideMargin, 0),
    };

    /// <summary>Updates the cards, which may have changed while another tab was open. The scroll position stays.</summary>
    private void TakeCards()
    {
        ISecondaryStoreManager store = _services.Store;
        object held = (store.InventoryReceived, store.CardsInInventory.Value, store.LockedCards.Value);
        if (held.Equals(_held))
            return;
        _held = held;
        _cards.Take(store.CardsInInventory.Value.Values.Concat(store.LockedCards.Value.Values.SelectMany(static cards => cards)));
        if (_cards.IsEmpty)
        {
            // Without cards there is nothing to search or to sort.
            EndSearch();
            _choices?.Close();
        }
        Show();
        _rows.Change(_cards.Shown.Count);
    }

    private void Change(Action change)
    {
        change();
        Refresh();
    }

    /// <summary>Shows a new choice of cards from its top.</summary>
    private void Refresh()
    {
        Show();
        _rows.Cards = _cards.Shown.Count;
    }

    private void ShowLesson()
    {
        _lesson.Refresh();
        _lessonAlone.Refresh();
    }

    private void Show()
    {
        bool isSearching = _cards.SearchText is not null;
        // While it is out of sight it is cleared, so that all cards are there afterwards.
        if (_cards.Rarity != CardRarity.Undefined && (isSearching || _cards.Counter.NbAllCards == 0))
            _rarities.SetFiltersMenuOpen(false);
        _top.Active = !isSearching && _services.Store.InventoryReceived;
        _bar.HasCards = !_cards.IsEmpty;
        _rarities.SetCardCount(_cards.Counter);
        _rarities.Active = _cards.Counter.NbAllCards > 0;
        _groups.Show();
        ShowLesson();
        if (isSearching)
            _search.Show(_cards.Shown.Count);
        _nothing.Children = _cards.Shown.Count > 0 ? [] : [SayWhatIsMissing()];
    }

    private EmptyState SayWhatIsMissing()
    {
        if (!_services.Store.InventoryReceived)
            return new BrokenState(() => Forget(AskAgain()));
        if (_cards.IsEmpty)
            return new EmptyState(MaterialIconKind.Cards, Texts.Collection_NoCardsYet, new Button(Texts.Shop_SeePacks, size: ButtonSize.Small) { Press = VisitShop });
        return _cards.SearchText is not null ? new EmptyState(MaterialIconKind.Magnify, Texts.Collection_Search_Nothing) : new EmptyState(MaterialIconKind.Cards, _cards.Missing);
    }

    private async Task AskAgain()
    {
        using (Waiting.Show())
            await _services.Store.RequestInventoryAsync();
    }

    /// <summary>Opens the search.</summary>
    internal void OpenSearch()
    {
        _search.Open();
        Change(() => _cards.SearchText = "");
    }

    private void EndSearch()
    {
        _search.Active = false;
        Change(() => _cards.SearchText = null);
    }

    /// <summary>Opens the sheet for grouping and order.</summary>
    internal void OpenFilter()
    {
        _choices = SearchAndFilterPanel.For(_cards, Refresh);
        _choices.Open(this);
    }

    /// <summary>Opens the page for recycling.</summary>
    internal void Recycle() => Background.Observe(Pages.Open(new CardRecyclageMenu(_services, _cards)));

    private void Open(CardValue card) => Background.Observe(Pages.Open(new CardDetail(card, _services) { CanRecycle = true, CanLevelUp = true }));

    private void BuySlots()
    {
        TrackingEvents.SendOptionClick("Limited Roster Banner", "Roster Popup Shop", "Buy Spots");
        _services.BuySlots();
    }

    private void VisitShop() => _services.Ways.GoToShop(ShopPage.Cards);
}
