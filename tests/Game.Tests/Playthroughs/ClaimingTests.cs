/*
 * Plays the game through its screens from the end of an event to its rewards, and compares what
 * the player sees with the balance and cards in the store. Many tests let Win bring them to the
 * page with the pending claims, note the balance and card count, and press Claim twice: first on
 * the page, which opens EventClaimNotification, then on the notification itself. SeeAll then
 * leaves the reward screens. Tests that interrupt a claim hand their trouble as a callback to
 * EndsWhole, which restarts the game and checks exact totals. Claims and Store are looked up at
 * every use, so no manager from before a restart is kept.
 */
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.EventScreens.Hub;
using Zarn.EventScreens.Panels;
using Zarn.GameCenter;
using Zarn.GameCenter.Result;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Results.Summary;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The way from the end of an event to its rewards.</summary>
public sealed class ClaimingTests
{
    [Fact]
    public void Claimed_rewards_are_shown_once_the_league_has_granted_them()
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        // Balance and card count are taken after Win, which has already opened the pack for the
        // first event. Taken earlier, they would let the cards of that pack satisfy the check at
        // the end.
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        int cards = Store.CardCount;

        play.Press("Claim");
        play.Reaches<EventClaimNotification>();
        play.Sees("Your rewards");
        // The first press opens the list and must not move the balance yet. The second one takes
        // the rewards.
        Assert.Equal(before, Store.PlayerCurrencies.Value);
        play.Press("Claim");
        SeeAll(play);

        play.Reaches<MainMenu>();
        Assert.True(Store.PlayerCurrencies.Value.SoftQuantity > before.SoftQuantity);
        Assert.True(Store.CardCount > cards);
        // The order of the arguments matters. The left one is read first and is what the game
        // worked out from the claim, while InLeague then requests the inventory and returns the
        // refreshed value. The other way round, the refreshed value would be compared with itself.
        Assert.Equal(Store.PlayerCurrencies.Value, InLeague(play));
        Assert.False(play.CanRead("Claim"));
    }

    [Fact]
    public void The_last_play_of_an_exhibition_leads_to_its_reward_without_a_search()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        // The callback leaves the player on the event's own page as it ends, so ResultPage has to
        // appear without a press in between.
        play.Win(play.NextEvent(type: ZarnEventType.Exhibition), beforeEnd: () =>
        {
            play.Press("My events");
            play.Press(play.Reaches<MyEventsView>().Find<LiveEventPanel>()!);
            play.Reaches<GameCenterPage>();
        });
        play.Reaches<ResultPage>();
        // Counted on the result page, so that cards gained on the way there can't satisfy the
        // check below.
        int cards = Store.CardCount;
        play.Press("Your rewards");
        play.Reaches<EventClaimNotification>();
        play.Press("Claim");
        SeeAll(play);
        Assert.True(Store.CardCount > cards);
        play.Press("To the events");
        play.Reaches<MainMenu>();
    }

    [Fact]
    public void From_the_last_play_to_the_opened_packs_no_refusal_is_a_dead_end()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent(), beforeEnd: () =>
        {
            play.Press("My events");
            play.Press(play.Reaches<MyEventsView>().Find<LiveEventPanel>()!);
            play.Reaches<GameCenterPage>();
            // Both refusals are in place before the event ends. The result page has to open all
            // the same, with the player's points and a note in place of the official rank.
            play.League.Refuse("leaderboard");
            play.League.Refuse("claims");
        });
        play.Reaches<ResultPage>();
        play.Sees("Your points");
        play.Sees("Waiting for the official rank");
        play.League.Refuse("deckscore");
        play.Press("Summary");
        play.Reaches<EventSummary>();
        play.Sees("No athletes to show");

        // Requests are answered again from here on. The official rank has to turn up by itself,
        // but the summary loads its athletes after a press on Try again.
        play.Calm();
        play.Sees(", official");
        play.Press("Try again");
        play.Until(() => play.Reaches<EventSummary>().Find<EventSummaryPlayerCard>() is not null, "the athletes stay away");
        play.Press(Key.Escape);
        play.Press("To the events");
        play.Press("Past");
        // Has to come before the cards are counted, or the pack for the first event would satisfy
        // the wait for more cards further down.
        TakeFirstPack(play);
        int cards = Store.CardCount;
        play.Press("Claim");
        play.Reaches<EventClaimNotification>();

        // The first attempt fails at the claim itself. The player dismisses the message with OK,
        // and the notification must still offer Claim for a second attempt.
        play.League.Refuse("claims/", status: 409);
        play.Press("Claim");
        play.Press("OK");
        play.Calm();
        // This time the claim passes and the step after it is refused, so the player is told that
        // the packs come later and isn't asked to claim again.
        play.League.Refuse("applyOffer");
        play.Press("Claim");
        play.Sees("Your packs come in a moment");
        play.Calm();
        SeeAll(play);
        // Claim isn't pressed any more: after the calm, the packs have to open without the
        // player's help.
        play.Until(() => Store.CardCount > cards, "the packs stay closed");
        SeeAll(play);
        play.Reaches<MainMenu>();
        Assert.False(play.CanRead("Claim"));
    }

    /// <summary>The league has given the rewards, which the inventory shows even if the answer is lost.</summary>
    [Theory]
    [InlineData("lost")]
    [InlineData("unreadable")]
    [InlineData("late")]
    public void Rewards_that_the_league_has_given_are_shown_whatever_becomes_of_the_answer(string trouble)
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        int cards = Store.CardCount;
        play.Press("Claim");
        // Set between the two presses, so that it strikes the answer to the claim and not the way
        // to the notification.
        play.Spoil("claims/", trouble);
        play.Reaches<EventClaimNotification>();
        play.Press("Claim");
        play.Reaches<CurrencyObtainedScreen>();
        SeeAll(play);
        play.Reaches<MainMenu>();
        Assert.True(Store.PlayerCurrencies.Value.SoftQuantity > before.SoftQuantity);
        Assert.True(Store.CardCount > cards);
        LeagueBooks.AssertSameInventory(play);
        Assert.False(play.CanRead("Claim"));
    }

    [Fact]
    public void A_refused_reward_is_reported_after_the_others_and_can_be_claimed_again()
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        int cards = Store.CardCount;
        play.Press("Claim");
        play.Reaches<EventClaimNotification>();
        // The claim's id serves as the route. Of the two pending claims that Win waits for, the
        // first is refused and the other goes through.
        play.League.Refuse($"{Claims.PlayerClaims.Value[0].ClaimId}", status: 404);
        play.Press("Claim");
        SeeAll(play);
        // A mark between the two attempts. More cards than before shows that one claim was paid in
        // spite of the refusal, and still more at the end shows that the refused one was paid
        // later.
        int some = Store.CardCount;
        Assert.True(some > cards);
        play.Press("OK");

        play.Calm();
        play.Press("Claim");
        SeeAll(play);
        play.Reaches<MainMenu>();
        Assert.True(Store.CardCount > some);
        Assert.False(play.CanRead("Claim"));
    }

    /// <summary>An event of the easiest type, for which no cards are needed, counts too.</summary>
    [Fact]
    public void The_first_event_that_is_played_earns_a_pack()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent(type: ZarnEventType.Exhibition));
        play.Press("My events");
        play.Run(TimeSpan.FromSeconds(1));
        int cards = Store.CardCount;
        // This pack has no notification in between: a single press has to bring the cards.
        play.Press("Claim");
        play.Until(() => Store.CardCount > cards, "there is no pack");
        SeeAll(play);
        play.Sees("No line-ups right now");
        Assert.False(play.CanRead("Claim"));
    }

    /// <summary>The game registers for one difficulty of a contest, but another device may have done so for a second one.</summary>
    [Fact]
    public void Two_line_ups_in_one_contest_are_both_listed_and_rewarded()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        play.Reaches<EventsMenu>();
        // The second event is looked up by the same GroupId, which makes the two a pair within one
        // contest. First throws if the contest has no exhibition, so the test can't go on with a
        // single line-up.
        ZarnEvent rookie = play.NextEvent(), exhibition = OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value.First(one => one.GroupId == rookie.GroupId && one.Type == ZarnEventType.Exhibition);
        play.Win(rookie, twin: exhibition, beforeEnd: () =>
        {
            play.Press("My events");
            play.Until(() => play.Reaches<MyEventsView>().FindAll<LiveEventPanel>().Count() == 2, "one of them isn't listed");
            play.Press("Past");
        });
        // The list is open as the games end, when their rankings aren't official yet.
        play.Until(() => play.Reaches<PastEventView>().FindAll<PastEventPanel>().Count(static panel => panel.FindAll<Engine.Text.Label>().Any(static text => text.Text.Contains(", official", StringComparison.Ordinal))) == 2, "a ranking stays unofficial");
        TakeFirstPack(play);
        // Each round takes one reward, so the number of buttons has to be 2 and then 1. Waiting
        // for the exact number before the press shows that the round before removed one button and
        // left the other.
        for (int left = 2; left > 0; left--)
        {
            play.Until(() => play.Reaches<PastEventView>().FindAll<Button>().Count(static button => button.Text == Texts.Button_Claim) == left, "a reward can't be taken");
            play.Press("Claim");
            play.Reaches<EventClaimNotification>();
            play.Press("Claim");
            SeeAll(play);
            play.Reaches<MainMenu>();
        }
    }

    [Fact]
    public void A_reward_already_earned_is_not_advertised_while_the_league_cannot_confirm_it()
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        // Refused before the restart, so that the newly started game can't get the player's stats
        // and claims from the league.
        play.League.Refuse("/stats");
        play.League.Refuse("/claims");
        play.StartAgain();
        play.LeaveStarterPack();
        play.Press("Upcoming");
        // Something that must be absent needs time to show up. Checked at once, the line below
        // could pass merely because the page is still loading.
        play.Run(TimeSpan.FromSeconds(5));
        Assert.False(play.CanRead("Register a line-up and get a pack"));
        play.Press("Past");
        Assert.NotNull(play.Reaches<PastEventView>().Find<PastEventPanel>()!.Find<Lamps>());

        play.Calm();
        // Nothing is pressed to reload. Within this minute, the game has to find out about the
        // reward by itself.
        play.Run(TimeSpan.FromMinutes(1));
        play.Sees("Claim");
        play.Press("Upcoming");
        play.Sees("Your pack is here");
    }

    /// <summary>The league's season goes on to the next week while the player looks at the rewards.</summary>
    [Fact]
    public void Rewards_outlast_the_week_in_which_they_were_won()
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        play.Press("Claim");
        play.Reaches<EventClaimNotification>();
        ServerTimeManager clock = OnlineSDK.Instance.Get<ServerTimeManager>();
        // The target is computed once, when the loop starts, so it stays put while the clock
        // moves. Four days in steps of a minute are 4 × 24 × 60 = 5760 rounds if each moves the
        // clock by just that minute. The notification stays open all the while.
        for (DateTime nextWeek = clock.UtcNow.AddDays(4); clock.UtcNow < nextWeek;)
            play.Rest(TimeSpan.FromMinutes(1));
        play.Press("Claim");
        SeeAll(play);
        play.Reaches<MainMenu>();
        Assert.True(Store.PlayerCurrencies.Value.SoftQuantity > before.SoftQuantity);
        Assert.False(play.CanRead("Claim"));
    }

    /// <summary>The player leaves before the answer arrives, returns and presses again. The rewards come, and only once.</summary>
    [Fact]
    public void Claiming_does_not_make_the_player_wait_for_a_slow_answer()
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        // Summed up before anything is taken. The exact sum is needed because a balance that has
        // merely risen would also fit rewards that were given twice.
        int won = Sum(Claims.PlayerClaims.Value.SelectMany(static claim => claim.Items), CurrencyType.MainCurrency);
        play.Delay("claims/", TimeSpan.FromSeconds(20));
        // The delay of twenty seconds is meant to outlast both rounds, so the second claim is sent
        // while the first is still unanswered.
        for (int i = 0; i < 2; i++)
        {
            play.Press("Claim");
            play.Reaches<EventClaimNotification>();
            play.Press("Claim");
            play.Press("Stop waiting");
            play.Reaches<MainMenu>();
        }
        play.Press("Upcoming");
        play.Until(() => Store.PlayerCurrencies.Value != before, "the rewards don't come");
        SeeAll(play);
        // The wait above ends with the first change of the balance. This minute gives a second
        // payment time to arrive before the exact sum is compared.
        play.Run(TimeSpan.FromMinutes(1));
        SeeAll(play);
        Assert.Equal(before.SoftQuantity + won, Store.PlayerCurrencies.Value.SoftQuantity);
        Assert.Equal(Store.PlayerCurrencies.Value, InLeague(play));
        play.Press("Past");
        play.Run(TimeSpan.FromSeconds(1));
        Assert.False(play.CanRead("Claim"));
    }

    /// <summary>A request is refused or its answer lost, and then the game is even closed. In the end all rewards have come exactly once.</summary>
    [Theory]
    [InlineData("claims/", false)]
    [InlineData("claims/", true)]
    [InlineData("applyOffer", false)]
    [InlineData("applyOffer", true)]
    public void An_answer_that_fails_costs_nothing_and_gives_nothing_twice(string route, bool isDoneAllTheSame) => EndsWhole(play =>
    {
        // The game sees a failure either way, but after CutOff the league has carried out the
        // request. Then a new attempt must add nothing, whereas after Refuse the rewards must
        // still come.
        if (isDoneAllTheSame)
            play.League.CutOff(route);
        else
            play.League.Refuse(route);
        play.Press("Claim");
        play.Run(TimeSpan.FromSeconds(5));
        play.Calm();
    });

    [Theory]
    [InlineData(1)]
    [InlineData(6)]
    [InlineData(30)]
    public void A_game_that_is_closed_in_the_middle_has_given_everything_once(int frames) => EndsWhole(play =>
    {
        play.Press("Claim");
        // The number of frames decides how far the claim gets before EndsWhole closes the game.
        // The expected totals are the same for each number.
        for (int i = 0; i < frames; i++)
            play.Step();
    });

    /// <summary>Closes the game while rewards are being taken, opens it again, and takes the rest.</summary>
    private static void EndsWhole(Action<Playthrough> taken)
    {
        using Playthrough play = Playthrough.Start();
        Win(play);
        PlayerCurrencies before = Store.PlayerCurrencies.Value;
        int cards = Store.CardCount;
        // Copied into a list at once, because the query is lazy: run at the end, it would read the
        // claims as they are by then.
        List<SecondaryStoreItem> items = [.. Claims.PlayerClaims.Value.SelectMany(static claim => claim.Items)];

        play.Press("Claim");
        play.Reaches<EventClaimNotification>();
        // The callback starts with the notification open and its Claim not pressed yet. It may
        // leave the claim at any stage, as the game is closed right after it.
        taken(play);
        play.StartAgain();
        ComeBack(play);
        // How much is left depends on how far the claim got, so both cases are allowed here and
        // the totals below decide.
        if (play.CanRead("to claim"))
        {
            play.Press("Claim");
            play.Reaches<EventClaimNotification>();
            play.Press("Claim");
            SeeAll(play);
        }
        play.Run(TimeSpan.FromMinutes(2));
        SeeAll(play);

        // With 500 at the start and claims of 100 and 50, the balance must be 650: less means a
        // lost reward, more a repeated one. This line comes first because InLeague refreshes the
        // store, from which the next lines read.
        Assert.Equal(before.SoftQuantity + Sum(items, CurrencyType.MainCurrency), InLeague(play).SoftQuantity);
        Assert.Equal(before.HardQuantity + Sum(items, CurrencyType.HardCurrency), Store.PlayerCurrencies.Value.HardQuantity);
        Assert.Equal(cards + items.Sum(CardsIn), Store.CardCount);
        // A claimable token that is left over would be a pack that was given but never opened.
        Assert.DoesNotContain(Store.Tokens.Value.Keys, static token => OnlineSDK.Instance.Get<CatalogManager>().GetItemForId(token) is { IsClaimableToken: true });
        Assert.DoesNotContain(Claims.PlayerClaims.Value, static claim => claim.State == ClaimState.Pending);
    }

    private static IWaitingClaims Claims => OnlineSDK.Instance.Get<IWaitingClaims>();

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    /// <summary>Signs in, wins an event, and opens the page with its rewards.</summary>
    private static void Win(Playthrough play)
    {
        play.ComeIn();
        play.Reaches<EventsMenu>();
        play.Win(play.NextEvent());
        // The claims arrive some time after the event has ended. Tests rely on both being there,
        // for instance when they refuse one of them or add up their items.
        play.Until(static () => Claims.PlayerClaims.Value.Count(static claim => claim.State == ClaimState.Pending) == 2, "there are no rewards");
        play.Press("Past");
        play.Sees("to claim");
        // Cleared away here, so that the next Claim a test presses belongs to the event's own
        // rewards.
        TakeFirstPack(play);
    }

    /// <summary>Takes the pack for a first event, which stands above the event's own rewards.</summary>
    private static void TakeFirstPack(Playthrough play)
    {
        // Taken before the press, since the growing card count is the sign that the pack has been
        // opened.
        int cards = Store.CardCount;
        play.Sees("Event completed");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Claim");
        play.Until(() => Store.CardCount > cards, "there is no pack");
        SeeAll(play);
    }

    /// <summary>
    /// Brings a restarted game to the past events. Rewards may open at several moments on the way
    /// and cover the page, hence SeeAll after each step.
    /// </summary>
    private static void ComeBack(Playthrough play)
    {
        // Packs that were given but not shown yet come first, if the game knows about them already.
        play.Reaches<MainMenu>();
        SeeAll(play);
        play.LeaveStarterPack();
        SeeAll(play);
        play.Press("Past");
        // Others open by themselves a little later.
        play.Run(TimeSpan.FromSeconds(15));
        SeeAll(play);
    }

    /// <summary>
    /// Adds up the quantities of the items whose catalog entry maps to this currency. Items without
    /// an entry, such as an unknown id, are left out, and no match gives 0.
    /// </summary>
    private static int Sum(IEnumerable<SecondaryStoreItem> items, CurrencyType currency) =>
        items.Where(item => OnlineSDK.Instance.Get<CatalogManager>().GetItemForId(item.ItemId) is { } entry && CurrencyTypeMap.GetCurrencyTypeFromItem(entry) == currency).Sum(static item => item.Quantity);

    /// <summary>
    /// Multiplies the quantity by the cards of the first offer linked to the item's token. Two
    /// tokens for a pack with draws of 3 and 1 give 2 × (3 + 1) = 8 cards. An item without a linked
    /// offer counts as 0.
    /// </summary>
    private static int CardsIn(SecondaryStoreItem reward) =>
        Store.GetLinkedOffersByToken(reward.ItemId) is [var pack, ..] ? reward.Quantity * pack.DynamicItems.Sum(static draw => (int)draw.IterationCount) : 0;

    /// <summary>Looks at all rewards, and leaves each as soon as it is visible.</summary>
    private static void SeeAll(Playthrough play)
    {
        // Reward screens need a moment to open, and LeaveRewards called at once could come too
        // early for them.
        play.Run(TimeSpan.FromSeconds(1));
        play.LeaveRewards();
    }

    /// <summary>
    /// Requests the inventory, waits for the answer and returns the balance the store holds then.
    /// This changes the store, so a test that needs the balance from before has to read it first.
    /// </summary>
    private static PlayerCurrencies InLeague(Playthrough play)
    {
        play.Wait(Store.RequestInventoryAsync());
        return Store.PlayerCurrencies.Value;
    }
}
