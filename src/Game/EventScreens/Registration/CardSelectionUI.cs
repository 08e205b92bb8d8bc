using Material.Icons;
using Zarn.Events;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.EventScreens.Registration;

/// <summary>The list of cards to choose from, with its filters, search and order.</summary>
internal sealed class CardSelectionUI : Element
{
    private const float TabsHeight = 108, SearchHeight = 160, ChipsHeight = 104, CountsHeight = 52, CountsGap = 32, BelowCounts = 16, IconsAt = 28, IconsTop = 8, TabsEnd = 170, CountBadge = 36;
    private const int OwnCardsTab = 1, FreeAgentsTab = 2;

    private readonly CardSelection _cards;
    private readonly RowList _list;
    private readonly EmptyState _nothing = new(MaterialIconKind.Cards, Texts.Collection_Search_Nothing) { Active = false };
    private readonly Element _choices = new() { Height = TabsHeight }, _search = new() { Height = SearchHeight, Active = false };
    private readonly TextField _name = new(Texts.Registration_Search) { Icon = MaterialIconKind.Magnify, Place = Place.Top(24, margin: ListRow.SideMargin) };
    private readonly SegmentedTabs _views = new(Texts.Registration_All, Texts.Registration_MyCards, Texts.Registration_FreeAgents);
    private readonly FilterChips _positions;
    private readonly Element _positionRow;
    private readonly Drawer _filters = new();
    private readonly LocalizedText _count = new(TextStyle.Small, Palette.TextDiamond3);
    private readonly Row _rarityCounts = new() { Gap = CountsGap, Grow = 1 };
    private readonly ZarnEvent _event;
    private (int View, int Position) _beforeSearch;

    /// <param name="zarnEvent">The event of the line-up.</param>
    /// <param name="cards">Filters and sorts the cards.</param>
    /// <param name="makeRow">Makes an empty row.</param>
    /// <param name="fillRow">Shows the card with this index in a row.</param>
    public CardSelectionUI(ZarnEvent zarnEvent, CardSelection cards, Func<CardEntry> makeRow, Action<CardEntry, int> fillRow)
    {
        (_event, _cards) = (zarnEvent, cards);
        _list = new RowList
        {
            Place = Place.Fill(),
            Make = _ => makeRow(),
            Fill = (row, index) => fillRow((CardEntry)row, index),
            BottomPadding = 56,
        };
        _positions = new FilterChips(CardChips.Positions(Enum.GetValues<CardPosition>()));
        _positionRow = new Element { Height = ChipsHeight, Children = [_positions] };
        _positions.Chosen += position => Change(() => cards.Position = (CardPosition)position);
        _views.SubMenuButtons[FreeAgentsTab].Interactable = !zarnEvent.Rules.Forbid(CardRarity.FreeAgent);
        _views.Chosen += view => Change(() =>
        {
            CloseFilters();
            cards.View = ViewOf(view);
        });
        SortButton sort = new(cards.Order, order => Change(() => cards.Order = order), isByTeam => Change(() => cards.IsByTeam = isByTeam));
        Place = Place.Fill();
        Children =
        [
            new Column
            {
                Place = Place.Fill(),
                Children =
                [
                    _choices,
                    _search,
                    _positionRow,
                    _filters,
                    new Row { Height = CountsHeight, Padding = new Insets(ListRow.SideMargin, 0, ListRow.SideMargin, BelowCounts), Gap = CountsGap, Children = [_count, _rarityCounts, sort] },
                    new Element { Grow = 1, Children = [_list, _nothing] },
                ],
            },
        ];
        AddChoices();
        AddSearch();
    }

    /// <summary>Replaces the cards to choose from. The list keeps its scroll position.</summary>
    public void Take(IReadOnlyList<CardDetails> pool)
    {
        _cards.Take(pool);
        _list.Recount(_cards.Shown.Count);
        ShowCounts();
    }

    /// <summary>Updates the list after new expected points have come, which may change its order.</summary>
    public void TakeProjections()
    {
        _cards.TakeProjections();
        _list.Recount(_cards.Shown.Count);
    }

    /// <summary>Shows only cards of a position; None for all.</summary>
    public void ShowPosition(CardPosition position)
    {
        if (!_search.Active && _cards.Position == position)
            return;
        if (_search.Active)
            EndSearch();
        _positions.OnSwapToMenu((int)position);
        Change(() => _cards.Position = position);
    }

    /// <summary>Scrolls to a card and returns its row; null when the list doesn't hold it.</summary>
    internal CardEntry? Reveal(Guid cardId)
    {
        int index = Find(copy => copy.Card.Id == cardId);
        (int first, int last) = _list.RowsInView;
        if (index <= first || index >= last)
            _list.JumpTo(index, immediately: true);
        return _list.ViewOf(index) as CardEntry;
    }

    /// <summary>Updates the list after the line-up has changed, and with it who can be chosen.</summary>
    /// <param name="pressed">The card that was pressed for it, which stays under the pointer; null when it was none of the list.</param>
    public void ShowWhoIsLeft(CardDetails? pressed)
    {
        int place = Find(copy => copy == pressed);
        if (place < 0)
            _cards.Sort();
        else
            _cards.SortAround(_list.RowsInView.First, place);
        _list.Refresh();
    }

    private int Find(Predicate<CardDetails> isMeant) => _cards.Shown.ToList().FindIndex(isMeant);

    private void Change(Action change)
    {
        change();
        _cards.Sort();
        Refresh();
    }

    /// <summary>Shows the new choice of cards from its top.</summary>
    private void Refresh()
    {
        _list.Count = _cards.Shown.Count;
        ShowCounts();
    }

    private void ShowCounts()
    {
        _nothing.Active = _cards.Shown.Count == 0;
        foreach (NavbarButtonWrapper position in _positions.SubMenuButtons)
            position.Interactable = position.IsActive || position.MenuIndex == (int)CardPosition.None || _cards.Has((CardPosition)position.MenuIndex);
        CardDetails[] counted = [.. _cards.OfAnyRarity.Where(copy => CardPool.Counts(_event, copy))];
        _count.TextData = Texts.Registration_CardCount(counted.Length);
        _rarityCounts.Children =
        [
            .. CardChips.CollectedRarities.Select(rarity => (Rarity: rarity, Count: counted.Count(copy => copy.Card.CardType == rarity))).Where(static one => one.Count > 0)
                .Select(static one => new Row { Gap = 12, Children = [new RarityBadge(CardRarityTypeMap.Rarities[one.Rarity].Kind, CountBadge), new LocalizedText(TextData.Value(one.Count), TextStyle.Small, Palette.TextDiamond2)] }),
        ];
        // Chips of teams, and the one for all rarities, have no count.
        foreach (Chip rarity in _filters.FindAll<Chip>().Where(static chip => chip.Count is not null))
            rarity.Count = CountOf(rarity);
    }

    /// <summary>How many cards of a chip's rarity the other filters leave.</summary>
    private int CountOf(Chip rarity) => _cards.OfAnyRarity.Count(copy => copy.Card.CardType == (CardRarity)rarity.MenuIndex);

    /// <summary>Adds the tabs for own cards and free agents. If the event lends all athletes there is only a title.</summary>
    private void AddChoices()
    {
        Element tabs = _event.IsOfFreeAgents
            ? new LocalizedText(Texts.Registration_FreeAgents, TextStyle.Lead) { Place = Place.Fill(ListRow.SideMargin, 0, TabsEnd, 0) }
            : new Element { Place = Place.Fill(0, 0, TabsEnd, 0), Children = [_views] };
        IconButton filter = new(MaterialIconKind.TuneVariant) { Place = Place.AtRight(IconsAt, IconsTop, IconButton.Side, IconButton.Side), IsSwitch = true, Press = ToggleFilters };
        IconButton search = new(MaterialIconKind.Magnify) { Place = Place.AtRight(IconsAt + IconButton.Side, IconsTop, IconButton.Side, IconButton.Side), Press = ShowSearch };
        _choices.Children = [tabs, search, filter];
    }

    private void AddSearch()
    {
        _name.Changed += text => Change(() => _cards.SearchText = text);
        IconButton close = new(MaterialIconKind.Close) { Place = Place.AtRight(ListRow.SideMargin + 12, 24 + 12), Press = EndSearch };
        close.Add(new BackAction(EndSearch));
        _search.Children = [_name, close];
    }

    /// <summary>Opens the search. It looks through all cards, so the other filters are cleared until it is closed.</summary>
    private void ShowSearch()
    {
        _beforeSearch = (_views.Current, _positions.Current);
        (_choices.Active, _search.Active) = (false, true);
        _positionRow.Active = false;
        CloseFilters();
        _views.OnSwapToMenu(0);
        _positions.OnSwapToMenu((int)CardPosition.None);
        Change(() => (_cards.View, _cards.Position) = (CardSelectionView.None, CardPosition.None));
        _name.Focus();
    }

    private void EndSearch()
    {
        (_choices.Active, _search.Active, _positionRow.Active) = (true, false, true);
        _name.Text = "";
        _views.OnSwapToMenu(_beforeSearch.View);
        _positions.OnSwapToMenu(_beforeSearch.Position);
        Change(() => (_cards.View, _cards.Position) = (ViewOf(_beforeSearch.View), (CardPosition)_beforeSearch.Position));
    }

    private static CardSelectionView ViewOf(int tab) => tab switch { OwnCardsTab => CardSelectionView.Collection, FreeAgentsTab => CardSelectionView.FreeAgent, _ => CardSelectionView.None };

    private void ToggleFilters()
    {
        if (_filters.Content is not null)
            Change(CloseFilters);
        else
            _filters.Content = new Column { Padding = new Insets(0, 0, 0, 24), Children = [_cards.View == CardSelectionView.FreeAgent || _event.IsOfFreeAgents ? MakeTeams() : MakeRarities()] };
    }

    /// <summary>Closes the filters and clears them, because hidden filters must not hide cards.</summary>
    private void CloseFilters()
    {
        _filters.Content = null;
        (_cards.Rarity, _cards.Team) = (CardRarity.Undefined, TeamId.None);
    }

    private FilterChips MakeRarities()
    {
        FilterChips chips = new(CardChips.Rarities());
        foreach (Chip chip in chips.SubMenuButtons.Cast<Chip>().Skip(1))
            chip.Count = CountOf(chip);
        chips.Chosen += rarity => Change(() => _cards.Rarity = (CardRarity)rarity);
        return chips;
    }

    private FilterChips MakeTeams()
    {
        FilterChips chips = new(CardChips.Teams(_event.GetCurrentTeamsIdInEvent(), CardChips.SmallTeamBadge).Prepend(new Chip(Texts.Registration_All, (int)TeamId.None)));
        chips.Chosen += team => Change(() => _cards.Team = (TeamId)team);
        return chips;
    }
}
