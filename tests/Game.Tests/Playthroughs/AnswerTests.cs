/*
 * Spoils the league's answers while the player buys, recycles, levels up or signs in again, and
 * checks that everything happens exactly once and that the messages are true. Enter starts a game
 * with offers, Cases pairs each trouble with the first or a later step, and Ask applies offers
 * under that trouble until the final result is known. Leave clears the screen and compares the
 * inventories, so that each round of a loop begins in a clean state. An action may return an early
 * result whose End is a task for the real one, and most tests here follow both.
 */
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>
/// Answers that are lost, unreadable, late or refusals, at the first step of an action or at a later one. The player must be told what the league has
/// really done.
/// </summary>
public sealed class AnswerTests
{
    /// <summary>
    /// Ask spoils this one route, whether the offers are bought or crafted.
    /// </summary>
    private const string Route = "applyOffer";

    /// <summary>
    /// After "refused" the league has not done the step. After the other three it has, and only the
    /// answer suffers, so the action must still succeed.
    /// </summary>
    private static readonly string[] _troubles = ["lost", "unreadable", "late", "refused"];

    /// <summary>The packs are opened in a later step. That can be late, but can't fail any more.</summary>
    [Fact]
    public void Packs_are_paid_once_and_opened_once()
    {
        using Playthrough play = Enter();
        Give(play, EZarnItemTag.Collection_card_slot_currency, 1000);
        // An offer that costs diamonds and contains a claimable token, so that after the payment
        // there is still something to open in a later step.
        StoreOffer box = Store.Offers.Value.Values.First(static offer => offer.HardCurrencyCost > 0 && offer.IsAvailable() && offer.Items.Any(static item => item.IsGainedClaimableToken));
        foreach ((string trouble, bool isLater) in Cases())
        {
            Give(play, EZarnItemTag.Hard_currency, box.HardCurrencyCost);
            (int diamonds, int cards) = (Store.PlayerCurrencies.Value.HardQuantity, Store.CardCount);
            Ask(play, trouble, isLater, box);
            // A refusal counts only at the first step. With "refused" and isLater the packs are
            // already paid for, so the diamonds go and the cards must come.
            bool isRefused = trouble == "refused" && !isLater;
            // Opening a box takes many steps. If each is slow, the player needn't wait for them.
            Assert.Equal((isRefused, isLater || trouble == "late"), (play.CanRead("Nothing was taken"), play.CanRead("Your packs come in a moment")));
            play.Until(() => isRefused || Store.CardCount > cards, $"the cards stay away, {trouble}, {isLater}");
            // Gives a repeated payment or opening a minute to show itself before the diamonds are
            // compared.
            play.Run(TimeSpan.FromMinutes(1));
            Assert.Equal(diamonds - (isRefused ? 0 : box.HardCurrencyCost), Store.PlayerCurrencies.Value.HardQuantity);
            Assert.Equal(isRefused, Store.CardCount == cards);
            Leave(play);
        }
    }

    /// <summary>Payment, delivery and exchange are separate steps, and none may keep the player waiting for long.</summary>
    [Fact]
    public void A_purchase_with_play_money_arrives_once_whichever_answer_gets_lost()
    {
        using Playthrough play = Enter();
        play.InLeague(static league => league.FillPurse(OnlineSDK.Instance.ProfileId));
        StoreManagers store = Playthrough.Universe.Store;
        // Each round loses the answer of one step of the purchase, and the step has to be lost
        // before the purchase begins.
        foreach (string route in (string[])["recordPurchase", "requestStoreSyncFromTransaction", Route])
        {
            int diamonds = Store.PlayerCurrencies.Value.HardQuantity;
            play.League.CutOff(route);
            // Not awaited here, because the purchase goes on only after the player has pressed
            // Buy.
            Task<OnlineAsyncResult<InventoryChange>> bought = store.Purchases.BuyProduct(store.Products, "zarn.diamonds.80");
            play.Press("Buy");
            TimeSpan begin = Time.Real;
            // The first result comes quickly and carries the task for the real end. The time is
            // measured up to this first result only.
            Task<OnlineAsyncResult<InventoryChange>>? end = play.Wait(bought).End;
            Assert.InRange(Time.Real - begin, TimeSpan.Zero, TimeSpan.FromSeconds(11));
            play.Sees("You have paid for it, and it comes by itself.");
            play.Calm();
            // The player has been promised a delivery, so there must be an End to wait for.
            Assert.True(play.Wait(end!).IsSuccess);
            play.Run(TimeSpan.FromSeconds(1));
            Assert.False(play.CanRead("You have paid for it"));
            // Exactly 80 more. A purchase delivered twice would show as 160.
            Assert.Equal(diamonds + 80, Store.PlayerCurrencies.Value.HardQuantity);
            Leave(play);
        }
    }

    [Fact]
    public void After_an_incomplete_recycling_the_player_is_told_how_many_cards_are_left()
    {
        using Playthrough play = Enter();
        foreach ((string trouble, bool isLater) in Cases())
        {
            Guid[] cards = [.. Store.CardsInInventory.Value.Values.Where(static card => card.CardType != CardRarity.Unique).Take(2).Select(static card => card.Id)];
            // One more copy of each of the two cards is given, so every round recycles no more
            // than it was given.
            play.InLeague(league => league.Give(OnlineSDK.Instance.ProfileId, cards));
            play.Wait(Store.RequestInventoryAsync());
            int before = Store.CardCount;
            Ask(play, trouble, isLater, [.. cards.Select(static card => Store.Offers.Value[Store.CardsInInventory.Value[card].DustId])]);
            // Two cards are two steps. Lost, unreadable and late answers leave both recycled, a
            // refusal at the second step leaves one, and a refusal at the first leaves none
            // recycled.
            int gone = trouble != "refused" ? 2 : isLater ? 1 : 0;
            Assert.Equal((gone == 0, gone == 1), (play.CanRead("Nothing was taken"), play.CanRead("1 card is left")));
            play.Until(() => Store.CardCount == before - gone, $"there are {Store.CardCount} cards instead of {before - gone}, {trouble}, {isLater}");
            Leave(play);
        }
    }

    [Fact]
    public void A_card_is_levelled_up_once()
    {
        using Playthrough play = Enter();
        Give(play, EZarnItemTag.Soft_currency, 5000);
        Give(play, EZarnItemTag.Dust_currency, 5000);
        foreach (string trouble in _troubles)
        {
            // Not every card has an offer for its next level, so the first one that has is taken,
            // anew in each round.
            CardValue card = Store.CardsInInventory.Value.Values.First(static card => Store.Offers.Value.GetValueOrDefault(card.LevelUpId) is not null);
            (int coins, int copies) = (Store.PlayerCurrencies.Value.SoftQuantity, card.Quantity);
            StoreOffer step = Store.Offers.Value[card.LevelUpId];
            Ask(play, trouble, isLater: false, step);
            bool isRefused = trouble == "refused";
            Assert.Equal(isRefused, play.CanRead("Nothing was taken"));
            play.Until(() => Store.PlayerCurrencies.Value.SoftQuantity == coins - (isRefused ? 0 : step.MainCurrencyCost), $"it costs nothing, or too much, {trouble}");
            // Levelling up uses one copy. If that was the last, the card is no longer in the
            // inventory, which counts as 0.
            Assert.Equal(copies - (isRefused ? 0 : 1), Store.CardsInInventory.Value.GetValueOrDefault(card.Id)?.Quantity ?? 0);
            Leave(play);
        }
    }

    /// <summary>Every action ends as if the league had answered at once.</summary>
    [Theory]
    [InlineData(15, false)]
    [InlineData(45, false)]
    [InlineData(45, true)]
    [Trait("Category", "Long")]
    public void However_late_a_route_answers_nobody_is_thrown_out_and_nothing_comes_twice(int seconds, bool isSessionLost)
    {
        using Playthrough play = Enter();
        Give(play, EZarnItemTag.Collection_card_slot_currency, 1000);
        foreach ((int i, string route) in Troubles.Routes.Index())
        {
            StoreOffer pack = Store.Offers.Value.Values.First(static offer => offer.HardCurrencyCost > 0 && offer.Teams.Count == 0 && offer.IsAvailable() && offer.Items.Any(static item => item.IsGainedClaimableToken));
            Give(play, EZarnItemTag.Hard_currency, pack.HardCurrencyCost);
            int diamonds = Store.PlayerCurrencies.Value.HardQuantity;
            // An event whose kick-off is late enough for this test.
            ZarnEvent contest = Playthrough.Universe.Events.Events.AvailableEvents.Value
                .Where(static one => one is { Type: ZarnEventType.Exhibition, EventStatus: EventStatus.Upcoming } && one.IsEventRegistrationAvailable()).MaxBy(static one => one.GetNextGameSchedule()!.GameTimeUTC)!;
            // A different name in each round, such as Nr153 for 15 seconds and route 3, so that an
            // old name can't pass for the new one.
            string name = $"Nr{seconds}{i}";
            play.Delay(route, TimeSpan.FromSeconds(seconds));
            if (isSessionLost)
                OnlineSDK.Instance.Services.Lose(OnlineSDK.Instance.Services.Session!);
            // The three actions start together and none is awaited yet, so whichever route is
            // slow, the others go on beside it.
            Task[] wishes =
            [
                End(Playthrough.Universe.Store.Purchases.ApplyOffers(Store, new StoreOfferBuyRequest(pack))),
                End(Playthrough.Universe.Events.Events.RegisterLineup(contest, Team.OfFreeAgents(OnlineSDK.Instance, contest, choice: i % 3), [])),
                End(Playthrough.Universe.Accounts.Profiles.UpdateProfile(name)),
            ];
            // Twice the delay, 90 seconds for 45, so that the slow answer can arrive before the
            // trouble is ended.
            play.Rest(TimeSpan.FromSeconds(2 * seconds));
            play.Calm();
            foreach (Task wish in wishes)
                play.Wait(wish);
            play.LeaveRewards();
            play.Run(TimeSpan.FromSeconds(1));
            Assert.Equal((diamonds - pack.HardCurrencyCost, name), (Store.PlayerCurrencies.Value.HardQuantity, Playthrough.Universe.Accounts.Profiles.Profile.Value!.Name));
            LeagueBooks.AwaitSameInventory(play);
            Assert.Empty(LeagueBooks.CompareLineups(LeagueBooks.AskLineups(play)));
            // A reload or a logout would also bring the right numbers in the end, but would throw
            // the player out. Only the log tells the difference.
            Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.EndsWith("-> FullReload", StringComparison.Ordinal) || entry.Message.EndsWith("-> Logout", StringComparison.Ordinal));
        }

        // If the first result names a later end, that one decides. Otherwise the first result is
        // already final.
        static async Task End<T>(Task<OnlineAsyncResult<T>> wish) where T : notnull
        {
            OnlineAsyncResult<T> done = await wish;
            if (done.End is { } end)
                done = await end;
            Assert.True(done.IsSuccess, $"{typeof(T).Name}: {done.Error}");
        }
    }

    /// <summary>The computer has slept, and the league is slow.</summary>
    [Fact]
    public void A_session_that_comes_back_late_keeps_the_player_where_he_is()
    {
        using Playthrough play = Enter();
        play.Delay("createSession", TimeSpan.FromSeconds(40));
        Session lost = OnlineSDK.Instance.Services.Session!;
        OnlineSDK.Instance.Services.Lose(lost);
        play.Rest(TimeSpan.FromMinutes(1));
        // The session must still be missing here, or the test would not cover one that comes back
        // late.
        Assert.False(OnlineSDK.Instance.Services.HasValidSession);
        play.Calm();
        play.Until(static () => OnlineSDK.Instance.Services.HasValidSession, "nobody is signed in again");
        play.Run(TimeSpan.FromSeconds(1));
        Assert.True(play.IsOpen<MainMenu>());
        Assert.DoesNotContain(play.Log.Entries, static entry => entry.Message.EndsWith("-> FullReload", StringComparison.Ordinal));
    }

    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    /// <summary>
    /// First all four troubles at the first step, then all four at a later one: eight cases.
    /// </summary>
    private static IEnumerable<(string Trouble, bool IsLater)> Cases() => from isLater in (bool[])[false, true] from trouble in _troubles select (trouble, isLater);

    private static Playthrough Enter()
    {
        Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The tests pick offers with First, which throws if none are there yet.
        play.Until(static () => Store.DelayedOffersReady, "there are no offers");
        return play;
    }

    /// <summary>Applies offers as the screens do, with broken answers, until the player gets a message.</summary>
    private static void Ask(Playthrough play, string trouble, bool isLater, params IEnumerable<StoreOffer> offers)
    {
        // Lets one answer through unchanged, so that the trouble set next hits the second. The
        // order of these two calls matters.
        if (isLater)
            play.League.Rewrite(Route, static answer => answer, times: 1);
        play.Spoil(Route, trouble);
        PrimaryStoreUiHelper purchases = Playthrough.Universe.Store.Purchases;
        StoreOfferBuyRequest[] wanted = [.. offers.Select(static offer => new StoreOfferBuyRequest(offer))];
        // The first offer decides for all: one that costs diamonds is bought, any other is
        // crafted. So a call should not mix the two kinds.
        OnlineAsyncResult<InventoryChange> told = play.Wait(offers.First().HardCurrencyCost > 0 ? purchases.ApplyOffers(Store, wanted) : purchases.Craft(Store, wanted));
        // The notice can't be read at once.
        play.Run(TimeSpan.FromSeconds(1));
        // The promise of later news must be shown exactly when there is an End to wait for.
        Assert.Equal(told.End is not null, play.CanRead("You will hear how it ends"));
        // The trouble has to stop before the end is awaited, so that the remaining steps can get
        // through.
        play.Calm();
        if (told.End is { } end)
            play.Wait(end);
    }

    private static void Leave(Playthrough play)
    {
        play.LeaveRewards();
        // This window comes only after some of the troubles, so it is closed only if it is there.
        if (play.CanRead("That did not work"))
            play.Press("OK");
        play.Run(TimeSpan.FromSeconds(1));
        LeagueBooks.AssertSameInventory(play);
    }

    private static void Give(Playthrough play, EZarnItemTag currency, int amount)
    {
        Guid item = OnlineSDK.Instance.Get<CatalogManager>().SearchItems(currency).Single(static item => item.Type == EZarnItemType.Currency).Id;
        // An amount is given as a list with the same item that many times, 1000 entries for 1000.
        play.InLeague(league => league.Give(OnlineSDK.Instance.ProfileId, Enumerable.Repeat(item, amount)));
        // The league gives behind the game's back, so the game has to fetch the inventory before
        // anything is compared.
        play.Wait(Store.RequestInventoryAsync());
    }
}
