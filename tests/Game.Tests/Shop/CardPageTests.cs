/*
 * Opens the detail page of a card on a test player and checks the texts, levels and figures it
 * shows while the purse or the news behind it changes. The tests build a CardDetail on the
 * services of a CollectionExample, mostly change the purse or the newsroom under the open page,
 * and then look at the same page again. xUnit makes a new instance of the class for each test
 * case, so no purse or open page passes from one case to the next.
 */
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.SportsData.Athletes;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Offers;
using Zarn.UI.Cards;

namespace Zarn.Game.Tests.Shop;

/// <summary>What the page of a card says about it and its athlete.</summary>
public sealed class CardPageTests : IDisposable
{
    private readonly UI.Player _player = new();
    private readonly CollectionExample _owner = new();

    public void Dispose() => _player.Dispose();

    /// <summary>An event's line-up has its cards from the catalogue, which knows nothing of line-ups.</summary>
    [Fact]
    public void A_card_that_plays_says_so_wherever_it_is_opened()
    {
        // The first card is in the line-up of the example's event, the second is in none, and the
        // other event has neither of them.
        CardValue playing = CollectionExample.Cards[1], free = CollectionExample.Thorne;
        ZarnEvent other = new EventWeekend().Add("Monday Night", 30, EventStatus.Upcoming, (TeamId.KC, TeamId.SF))[0];
        Assert.True(IsLocked(playing, _owner.Event));
        // From the other event only the card's own flag can tell that it plays, so this covers the
        // flag apart from the line-up.
        Assert.True(IsLocked(playing with { IsLocked = true }, other));
        Assert.False(IsLocked(free, _owner.Event));

        // The player has a second copy, which can still play in another event.
        _owner.Purse.Give(_owner.Purse.CardsInInventory.Value.Values.Append(playing with { Quantity = 1 }));
        // The same card has two answers now: the copy in the purse is free for the other event,
        // while the line-up of its own event still holds the first one.
        Assert.False(IsLocked(playing, other));
        Assert.True(IsLocked(playing, _owner.Event));
    }

    /// <summary>A wide window has room for a registration beside the page, and a late answer may find another page than the one that has asked.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_page_follows_its_card_into_a_lineup_and_back_and_to_the_next_level(bool isOpenedAsItPlays)
    {
        Purse purse = _owner.Purse;
        CardValue card = CollectionExample.Thorne;
        // The cards are copied before Register takes one out of the purse, because the same full
        // list is given back later.
        CardValue[] owned = [.. purse.CardsInInventory.Value.Values];
        if (isOpenedAsItPlays)
            Register();
        CardDetail page = _player.Show(new CardDetail(card with { IsLocked = isOpenedAsItPlays }, _owner.Services) { CanRecycle = true, CanLevelUp = true });
        Assert.Equal(!isOpenedAsItPlays, _player.Sees(Texts.Recycle_Title));

        // For a page that was opened as its card plays, this registers the same line-up a second
        // time, which must leave the page locked.
        Register();
        Assert.True(_player.Sees(Texts.CardDetail_Locked));
        Assert.False(_player.Sees(Texts.Recycle_Title));

        // This undoes both halves of Register: the event lets go of the card, and the purse has it
        // again.
        purse.UnlockCardsFromLineup(_owner.Event.Id);
        purse.Give(owned);
        Assert.True(_player.Sees(Texts.Recycle_Title));

        purse.ApplyOffers([new StoreOfferBuyRequest(purse.Offers.Value[card.LevelUpId])]);
        _player.Wait(3);
        // The level is read from the page that was opened at the start, so that page has to
        // exchange its card for the next level by itself.
        Assert.Equal(card.Level + 1, page.Find<Card>()!.Face!.Level);

        void Register()
        {
            // A registered card moves from the inventory to the locked cards, so both have to be
            // told. The purse is given the list without it, as Give replaces what was there.
            purse.AddEventLineupToLockedCards(new LineupCards(_owner.Event.Id, [card.Id]));
            purse.Give(owned.Where(other => other.Id != card.Id));
        }
    }

    /// <summary>The answer about a free copy may come while the player looks at the one that plays.</summary>
    [Fact]
    public void A_copy_in_a_lineup_stays_as_it_is_when_another_rises()
    {
        CardValue playing = CollectionExample.Cards[1];
        CardDetail page = _player.Show(new CardDetail(playing with { IsLocked = true }, _owner.Services) { CanRecycle = true, CanLevelUp = true });
        // The offer is for the same card and level as the one on the page, and only the lock on
        // the page's copy tells them apart.
        _owner.Purse.ApplyOffers([new StoreOfferBuyRequest(_owner.Purse.Offers.Value[playing.LevelUpId])]);
        _player.Wait(3);
        Assert.Equal(playing.Level, page.Find<Card>()!.Face!.Level);
    }

    [Fact]
    public void An_injury_appears_while_the_page_is_open()
    {
        Live<WeekInfos?> week = new(null);
        UI.Newsroom content = new() { CurrentWeekInfos = week };
        foreach (CardDetailNavigation tab in Enum.GetValues<CardDetailNavigation>())
        {
            content.Health = InjuryStatus.Active;
            CardDetail page = _player.Show(new CardDetail(CollectionExample.Thorne, _owner.Services with { Content = content }, tab: tab));
            Assert.False(_player.Sees(PlayerStatusTypeMap.Statuses[InjuryStatus.Out].StatusName));
            content.Health = InjuryStatus.Out;
            // The week itself stays null. Telling it again is only the signal on which the page
            // must read the athlete's health anew.
            week.Tell();
            Assert.True(_player.Sees(PlayerStatusTypeMap.Statuses[InjuryStatus.Out].StatusName), $"{tab}");
            // A page left on the stage would still show the injury, and the check for a healthy
            // athlete would fail for the next tab.
            page.Destroy();
        }
    }

    [Fact]
    public void An_athlete_without_a_game_has_his_latest_story_and_places_for_his_figures()
    {
        // The first story is also the newer one, by sixty days, so its text is the one expected on
        // the page.
        PlayerNews[] stories = [UI.Newsroom.Item(2, DateTime.UnixEpoch.AddDays(60), "He practised in full."), UI.Newsroom.Item(1, DateTime.UnixEpoch, "He is out.")];
        CardServices services = _owner.Services with { Content = new UI.Newsroom { AboutAthletes = stories } };
        CardDetail page = _player.Show(new CardDetail(CollectionExample.Thorne, services, tab: CardDetailNavigation.Fantasy));
        Assert.Equal(stories[0].Content, page.Find<FantasyNarrative>()!.Find<Label>()!.Text);
        // The comparison is with the whole list, so there must be exactly two figures, both with
        // the text for an unknown value.
        Assert.Equal([EventTexts.Unknown, EventTexts.Unknown], page.FindAll<Figure>().Select(static figure => figure.Number));
    }

    /// <summary>
    /// Opens the card as if from the given event and destroys the page after reading it, so that
    /// the next call can't see the text of this one.
    /// </summary>
    private bool IsLocked(CardValue card, ZarnEvent from)
    {
        CardDetail page = _player.Show(new CardDetail(card, _owner.Services, from));
        bool isLocked = _player.Sees(Texts.CardDetail_Locked);
        page.Destroy();
        return isLocked;
    }
}
