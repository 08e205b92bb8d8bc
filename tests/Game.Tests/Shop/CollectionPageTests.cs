/*
 * Runs the collection page and the page for choosing cards to recycle on a client stage, with
 * presses, layout and passing time. A test shows one page, acts on it through its elements, raw
 * pointer input or the purse, lets the client run for a part of a second or more, and then
 * compares places, counts and offsets. The time given to Run matters, because cards fly, the bin
 * rises and counters count up; layout needs a short run as well before anything is measured.
 */
using System.Numerics;
using Zarn.Events;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.UI.Cards;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Shop;

/// <summary>The page of the collection, and that for choosing cards to recycle.</summary>
public sealed class CollectionPageTests : IDisposable
{
    private readonly ClientStage _client = new();
    /// <summary>
    /// The hundred slots are also the number at which the counter of slots has to end below.
    /// </summary>
    private readonly CollectionExample _player = new(slots: 100);

    public void Dispose() => _client.Dispose();

    [Fact]
    public void A_bin_that_was_emptied_elsewhere_gives_the_cards_their_room_back()
    {
        CardRecyclageMenu page = Show(new CardRecyclageMenu(_player.Services, new CollectionCards()));
        // A function, because the height must be measured anew after each change.
        float Room() => page.Find<CardRows<RecyclableCard>>()!.Height;
        float all = Room();
        page.Find<RecyclableCard>()!.Find<CardButton>()!.Click();
        _client.Run(1);
        // The bin takes its room from the rows of cards, so they are lower while something is
        // chosen.
        Assert.True(Room() < all);

        // The purse loses just the chosen cards, as if they had been recycled on another device.
        // Nobody presses anything on this page.
        _player.Purse.Give(_player.Purse.CardsInInventory.Value.Values.Except(page.Chosen));
        _client.Run(1);
        Assert.Empty(page.Chosen);
        Assert.Equal(all, Room());
    }

    /// <summary>The next card moves to the place of the one that is taken out.</summary>
    [Fact]
    public void A_double_press_takes_one_card_out_of_the_bin()
    {
        CardRecyclageMenu page = Show(new CardRecyclageMenu(_player.Services, new CollectionCards()));
        // The cards are put into an array before the first click, since clicks change the elements
        // that are being searched.
        foreach (RecyclableCard card in page.FindAll<RecyclableCard>().Take(3).ToArray())
            card.Find<CardButton>()!.Click();
        _client.Run(1);
        // The place is measured once, before both presses. The second one lands where the next
        // card is arriving, and of three cards two must remain.
        Vector2 first = FirstInBin(page);
        Press(first);
        Press(first);
        Assert.Equal(2, page.Chosen.Count);
    }

    /// <summary>The bin rises over the lowest cards, and a quick player presses one of them meanwhile.</summary>
    [Fact]
    public void A_card_can_be_taken_out_of_the_bin_only_after_it_has_arrived()
    {
        CardRecyclageMenu page = Show(new CardRecyclageMenu(_player.Services, new CollectionCards()));
        page.Find<RecyclableCard>()!.Find<CardButton>()!.Click();
        // After a tenth of a second the bin is still on its way, so the press below must change
        // nothing. The same press works a second later.
        _client.Run(0.1);
        Press(FirstInBin(page));
        Assert.Single(page.Chosen);
        _client.Run(1);
        Press(FirstInBin(page));
        Assert.Empty(page.Chosen);
    }

    [Fact]
    public void A_card_that_was_flying_into_the_bin_as_another_page_opened_is_there_after_it()
    {
        CardRecyclageMenu page = Show(new CardRecyclageMenu(_player.Services, new CollectionCards()));
        page.Find<RecyclableCard>()!.Find<CardButton>()!.Click();
        _client.Run(0.1);
        // The page is hidden in the middle of the flight and stays so for longer than the flight
        // takes. The card must not be left in a state in which it can't be pressed.
        page.Active = false;
        _client.Run(1);
        page.Active = true;
        _client.Run(1);
        Press(FirstInBin(page));
        Assert.Empty(page.Chosen);
    }

    [Fact]
    public void Opening_the_rarity_filter_shows_the_rarest_cards_and_closing_it_shows_all()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services));
        RarityFiltersManager rarities = collection.Find<RarityFiltersManager>()!;
        int Seen() => collection.FindAll<OwnedCard>().Count();
        // The filter is closed first, so that the count to compare with is that of all cards.
        rarities.SetFiltersMenuOpen(false);
        _client.Run(0.1);
        int all = Seen();
        rarities.SetFiltersMenuOpen(true);
        _client.Run(0.1);
        // The example has a single unique card, and opening the filter chooses its rarity without
        // a further click.
        Assert.Equal(CardKind.Unique, Assert.Single(collection.FindAll<OwnedCard>()).Find<Card>()!.Face!.Kind);
        rarities.SetFiltersMenuOpen(false);
        _client.Run(0.1);
        Assert.Equal(all, Seen());
    }

    [Fact]
    public void After_a_search_all_cards_are_there()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services));
        int all = collection.FilteredCardViewModels.Count;
        collection.Find<RarityFiltersManager>()!.SetFiltersMenuOpen(false);
        // Closing and opening again leaves the rarest rarity chosen, so one card is listed before
        // the search begins.
        collection.Find<RarityFiltersManager>()!.SetFiltersMenuOpen(true);
        Assert.Single(collection.FilteredCardViewModels);
        collection.OpenSearch();
        _client.Run(0.1);
        // The last icon button of the search ends it. The number must be that from the start, so
        // the rarity chosen before the search has to be given up too.
        collection.Find<CollectionSearch>()!.FindAll<IconButton>().Last().Click();
        Assert.Equal(all, collection.FilteredCardViewModels.Count);
    }

    [Fact]
    public void Without_the_last_card_there_is_nothing_to_search_or_to_sort()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services));
        collection.OpenSearch();
        collection.OpenFilter();
        _client.Run(1);
        // Cards in line-ups are kept apart from the inventory and still belong to the collection,
        // so both must be emptied.
        _player.Purse.UpdateLockedCards([]);
        _player.Purse.Give(Array.Empty<CardValue>());
        _client.Run(1);
        Assert.Null(collection.Find<CollectionSearch>());
        // The panel of filters is looked for from the root, because it need not lie inside the
        // collection.
        Assert.Null(_client.Stage.Root.Find<SearchAndFilterPanel>());
        Assert.NotNull(collection.Find<CollectionBar>());
    }

    [Fact]
    public void The_collection_begins_at_its_top_after_another_tab_but_not_after_a_page()
    {
        PlayerStore collection = new(_player.Services);
        // Tab 0 returns the same collection each time, so an offset could survive a change of tabs
        // if nothing reset it.
        PanelStrip tabs = Show(new PanelStrip(0, tab => tab == 0 ? collection : new Element()));
        CardRows<OwnedCard> rows = collection.Find<CardRows<OwnedCard>>()!;
        rows.Offset = new(0, 60);
        // Switching the strip off and on is what happens when another page covers it. The chosen
        // tab stays the same, and so must the offset.
        tabs.Active = false;
        tabs.Active = true;
        _client.Run(0.1);
        Assert.Equal(60, rows.Offset.Y);
        tabs.Show(1);
        _client.Run(1);
        tabs.Show(0);
        _client.Run(1);
        Assert.Equal(0, rows.Offset.Y);
    }

    [Fact]
    public void Slots_that_came_as_a_gift_are_counted_up_over_all_cards()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services));
        collection.Find<RarityFiltersManager>()!.SetFiltersMenuOpen(true);
        _client.Run(0.1);
        collection.AnimationCounterUpdate(previousSlots: 80, newSlots: 100);
        LimitedRosterCounter counter = collection.Find<LimitedRosterCounter>()!;
        // The count starts from the old number, and the open filter closes at once, because the
        // slots are for cards of all rarities.
        Assert.Equal((80, false), (counter.Total, collection.Find<RarityFiltersManager>()!.IsOpen));
        _client.Run(4);
        Assert.Equal(100, counter.Total);
    }

    [Fact]
    public void The_row_of_teams_keeps_its_place_when_cards_change()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services));
        collection.Group(GroupBy.Team);
        _client.Run(0.1);
        // The row of teams is the one that scrolls sideways; the cards scroll down.
        ScrollView teams = collection.FindAll<ScrollView>().First(static view => view.Sideways);
        teams.Offset = teams.Range;
        CardValue[] cards = [.. _player.Purse.CardsInInventory.Value.Values];
        // Every quantity grows by one, so the cards change but the teams don't.
        _player.Purse.Give(cards.Select(static card => card with { Quantity = card.Quantity + 1 }));
        _client.Run(0.1);
        // It must be the same element, as a row made anew would begin at its left end.
        Assert.Same(teams, collection.FindAll<ScrollView>().First(static view => view.Sideways));
        Assert.Equal(teams.Range, teams.Offset);
    }

    [Fact]
    public void The_cards_to_recycle_open_with_the_chosen_team_in_sight()
    {
        CardValue any = _player.Purse.CardsInInventory.Value.Values.First();
        TeamId[] all = Enum.GetValues<TeamId>();
        // One card for each team makes the row as long as it can be, and new ids keep the copies
        // from counting as one card.
        _player.Purse.Give(all.Select(team => any with { Id = Guid.NewGuid(), Team = team }));
        CollectionCards collection = new() { GroupBy = GroupBy.Team, Team = all[^1] };
        CardRecyclageMenu page = Show(new CardRecyclageMenu(_player.Services, collection));
        ScrollView teams = page.FindAll<ScrollView>().First(static view => view.Sideways);
        Area chosen = teams.FindAll<Chip>().Single(static team => team.IsActive).CanvasArea;
        // The whole chip must be visible. For a chip 80 wide in a row from 0 to 400, its right
        // edge has to lie between 80 and 400.
        Assert.InRange(chosen.Right, teams.CanvasArea.Left + chosen.Width, teams.CanvasArea.Right);
    }

    [Fact]
    public void An_offered_lesson_scrolls_with_the_cards_and_is_hidden_while_they_are_grouped_by_team()
    {
        PlayerStore collection = Show(new PlayerStore(_player.Services with { FindLesson = static () => new Button(TextData.Literal("Learn")) { Subject = "Learn" } }));
        CardRows<OwnedCard> rows = collection.Find<CardRows<OwnedCard>>()!;
        // The button is searched for on each call, because its place changes with scrolling.
        Button Lesson() => rows.FindAll<Button>().Single(static button => button.Subject is "Learn");
        float begin = Lesson().CanvasArea.Top;
        Assert.InRange(rows.CardAt(0)!.CanvasArea.Top, Lesson().CanvasArea.Bottom, Lesson().CanvasArea.Bottom + 100);

        rows.Offset = new(0, 60);
        _client.Run(0.1);
        // Scrolling down by 60 lifts the lesson by just as much, so it lies among the rows and not
        // fixed above them.
        Assert.Equal(begin - 60, Lesson().CanvasArea.Top);

        collection.Group(GroupBy.Team);
        _client.Run(0.1);
        Assert.DoesNotContain(collection.FindAll<Button>(), static button => button.Subject is "Learn");
        // No gap may stay where the lesson was: the first card begins within 40 units of the top
        // of the rows.
        Assert.InRange(rows.CardAt(0)!.CanvasArea.Top, rows.CanvasArea.Top, rows.CanvasArea.Top + 40);
    }

    /// <summary>Otherwise the button of the lesson would move to the place of the rarities, and a second press would start it.</summary>
    [Fact]
    public void Choosing_a_rarity_without_cards_does_not_move_the_filter()
    {
        // Only common cards are left, so there are chips of other rarities with a count of zero.
        _player.Purse.Give(_player.Purse.CardsInInventory.Value.Values.Where(static card => card.CardType == CardRarity.Common));
        PlayerStore collection = Show(new PlayerStore(_player.Services with { FindLesson = static () => new Button(TextData.Literal("Learn")) { Subject = "Learn" } }));
        Chip rarity = collection.FindAll<Chip>().Last(static chip => chip.Count == 0);
        (Area, Area) Places() => (rarity.CanvasArea, collection.FindAll<Button>().Single(static button => button.Subject is "Learn").CanvasArea);
        (Area, Area) before = Places();
        rarity.Click();
        _client.Run(1);
        Assert.Empty(collection.FindAll<OwnedCard>());
        // Both areas are compared, as either of them could move when the list becomes empty.
        Assert.Equal(before, Places());
    }

    /// <summary>
    /// Areas on the stage are in its own units, while the pointer works in pixels, so the centre of
    /// the card is converted.
    /// </summary>
    private Vector2 FirstInBin(CardRecyclageMenu page) => _client.Stage.ToPixels(page.Find<RecycleBinPanel>()!.Find<CardButton>()!.CanvasArea.Centre);

    /// <summary>
    /// Holds the pointer down for 0.06 seconds and waits 0.14 more, so two presses in a row begin
    /// 0.2 seconds apart. This goes through the real input, unlike Click, and hits whatever lies at
    /// that place.
    /// </summary>
    private void Press(Vector2 pixels)
    {
        _client.Stage.Input.PointerPressed(pixels.X, pixels.Y);
        _client.Run(0.06);
        _client.Stage.Input.PointerReleased(pixels.X, pixels.Y);
        _client.Run(0.14);
    }

    /// <summary>
    /// Puts the page alone on the stage and runs it briefly, so that its elements have their places
    /// when the test measures them.
    /// </summary>
    private T Show<T>(T page) where T : Element
    {
        page.Place = Place.Fill();
        _client.Stage.Root.Children = [page];
        _client.Run(0.1);
        return page;
    }
}
