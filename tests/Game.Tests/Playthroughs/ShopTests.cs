/*
 * Buys, claims and opens what the shop offers in a simulated game, while the league refuses,
 * delays or garbles its answers, or its clock jumps ahead. Most tests come in through GoToShop,
 * which signs in and waits for the offers, and then press prices and compare the purse with an
 * exact amount. Give puts money into the league's books and makes the game fetch them, so that a
 * test can set the balance to a coin. Many tests end by comparing the whole inventory with the
 * league's, which also shows what the purse alone would hide.
 */
using Zarn.App;
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.EventScreens.Details;
using Zarn.Game.Tests.UI;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Shop;
using Zarn.Shop.Details;
using Zarn.SportsData;
using Zarn.SportsData.Schedules;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Marks;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;
using Zarn.UI.Sounds;
using Zarn.UI.Tabs;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>Buying in the shop with a failing league and hasty presses. The player's inventory must always be that of the league.</summary>
public sealed class ShopTests
{
    /// <summary>
    /// Lets sheets, pages and late effects come to rest between two steps.
    /// </summary>
    private static readonly TimeSpan _moment = TimeSpan.FromSeconds(1);

    [Fact]
    public void Exactly_enough_buys_once_and_one_too_little_buys_nothing()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        // Every new player has this many.
        Assert.Equal(1500, Purse.SoftQuantity);
        OpenPack(play, "Classic Plus");
        PriceButton price = Price(play, "1,500");
        Assert.False(play.CanRead("short"));
        play.Press(price);
        // The second press follows without a pause, as from a hasty player, and must not begin
        // another purchase.
        play.Press(price);
        // This waits only for the first change. The exact amount is checked a second later, when
        // the effect of the second press would show too.
        play.Until(() => Purse.SoftQuantity < 1500, "nothing is bought");
        Assert.False(play.CanRead("short"));
        play.Run(_moment);
        Assert.Equal(0, Purse.SoftQuantity);
        LeagueBooks.AssertSameInventory(play);

        // The purse is empty after the pack, so this makes 1199 coins, one less than the slots
        // cost.
        Give(play, CurrencyType.MainCurrency, 1199);
        Playthrough.Ways.GoToShop(CurrencyType.CollectionCardSlot);
        play.Run(_moment);
        play.Press("1,200");
        play.Sees("You are 1 coin short.");
        play.Press(play.Reaches<CurrencyDetailsPanel>().Find<PriceButton>()!);
        play.Run(_moment);
        Assert.Equal(1199, Purse.SoftQuantity);

        // Now there are exactly 1200. The sheet stays open, and its button must work with the new
        // balance without being opened again.
        Give(play, CurrencyType.MainCurrency, 1);
        play.Run(_moment);
        Ear ear = new();
        // The ear is put in after the coin has arrived, so that it hears the purchase and not the
        // gift.
        play.Stage.Sounds = ear;
        play.Press(play.Reaches<CurrencyDetailsPanel>().Find<PriceButton>()!);
        play.Until(() => Purse.SoftQuantity == 0, "nothing is bought");
        play.Run(_moment);
        // The order counts: the press, the payment, then the slots. The sounds of counting and the
        // plain "slots" are left out of the comparison.
        Assert.Equal([Sfx.Go, Sfx.Spend, "slots_1"], ear.Heard().Where(static sound => sound != Sfx.Count && sound != "slots"));
        Assert.Equal(105, Purse.CollectionCardSlotQuantity);
        LeagueBooks.AssertSameInventory(play);
    }

    /// <summary>The price on the sheet of slots or adrenaline may lie just where it was on the pressed tile.</summary>
    [Fact]
    public void A_double_press_on_a_price_shows_what_it_buys_and_buys_nothing()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        // With plenty of both currencies, no purchase can fail for lack of money, so one made by
        // mistake would change the purse.
        Give(play, CurrencyType.MainCurrency, 5000);
        Give(play, CurrencyType.HardCurrency, 5000);
        PlayerCurrencies before = Purse;
        ShopServices shop = Playthrough.Ways.Shop;
        foreach (MoneySheet sheet in (MoneySheet[])[new RosterSlotsPopup(shop), new AdrenalinePopup(shop, 0)])
        {
            sheet.Open();
            play.Run(_moment);
            // Takes each label with a digit on the tiles. The array fixes the choice before the
            // presses open further sheets.
            foreach (Engine.Text.Label price in sheet.FindAll<Tile>().SelectMany(static tile => tile.FindAll<Engine.Text.Label>()).Where(static label => label.Text.Any(char.IsAsciiDigit)).ToArray())
            {
                play.Press(price);
                // After this short pause the second press falls into the opening of the sheet that
                // the first one has called.
                play.Run(TimeSpan.FromSeconds(0.2));
                play.Press(price);
                play.Run(_moment);
                play.Reaches<CurrencyDetailsPanel>();
                // Only the details are closed, so that the next price can be pressed on the sheet
                // below.
                play.Press(Key.Escape);
                play.Run(_moment);
            }
            sheet.Close();
        }
        Assert.Equal(before, Purse);
    }

    [Fact]
    public void Play_money_runs_out_and_comes_back_with_the_weeks()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        int diamonds = Purse.HardQuantity;
        MainMenu.Instance!.Show<ShopUI>(MainMenuSubMenus.Shop, static shop => shop.ShowPage(CurrencyType.HardCurrency));
        play.Run(_moment);
        // The player begins with $1.00, which is too little for $1.99 but leaves one cent after
        // $0.99.
        AsksFor("$1.99", "Not enough play money", "You have $1.00. Each week of the season brings more.");
        play.Press("OK");
        AsksFor("$0.99", "Buy for $0.99?", "$0.99 of your play money, $0.01 left.");
        play.Press("Buy");
        play.Until(() => Purse.HardQuantity == diamonds + 80, "nothing is bought");
        play.LeaveRewards();
        // Wait for the sheet with the old price to close.
        play.Run(_moment);
        AsksFor("$0.99", "Not enough play money", "You have $0.01.");
        play.Press("OK");
        LeagueBooks.AssertSameInventory(play);

        // The league has to catch up after its jump, so that the week is accounted for before the
        // next question. It brings $0.25, which makes $0.26 with the cent that was left.
        play.InLeague(static async league =>
        {
            await league.Jump(league.Now.AddDays(7));
            await league.CatchUp();
        });
        AsksFor("$0.99", "Not enough play money", "You have $0.26.");

        // Presses the price button for this amount and checks the words of the answer. It uses the
        // open sheet if that shows the price, and otherwise goes to the page first, because a
        // sheet left from another price would ask for the wrong amount.
        void AsksFor(string price, params string[] words)
        {
            if (!play.IsOpen<CurrencyDetailsPanel>() || !play.CanRead(price))
            {
                MainMenu.Instance!.Show<ShopUI>(MainMenuSubMenus.Shop, static shop => shop.ShowPage(CurrencyType.HardCurrency));
                play.Run(_moment);
                play.Press(price);
            }
            play.Press(play.Reaches<CurrencyDetailsPanel>().Find<PriceButton>()!);
            Assert.All(words, play.Sees);
        }
    }

    [Fact]
    public void A_refusal_costs_nothing_and_leaves_the_sheet_for_another_try()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        OpenPack(play, "Classic");
        // Status 409 is a clear no, after which the player is told at once that it did not work. A
        // refusal without this status leaves the outcome open, and the game says that he will hear
        // how it ends.
        play.League.Refuse("applyOffer", status: 409);
        play.Press("600");
        play.Sees("That did not work");
        play.Press("OK");
        Assert.Equal(1500, Purse.SoftQuantity);

        play.Calm();
        // The pack isn't opened again, as its sheet must have stayed. One purchase leaves 1500 -
        // 600 = 900 coins.
        play.Press("600");
        play.Until(() => Purse.SoftQuantity == 900, "nothing is bought");
        LeagueBooks.AssertSameInventory(play);
    }

    /// <summary>The league has sold the pack each time, but its answers are unreadable for a while.</summary>
    [Fact]
    public void A_purchase_on_its_way_is_marked_on_its_button_and_cannot_be_made_once_more()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        OpenPack(play, "Classic");
        play.League.Garble("applyOffer");
        play.Press("600");
        play.Sees("You will hear how it ends");
        play.Run(_moment);
        Assert.False(play.CanRead("600"));
        play.Press(Key.Escape);
        OpenPack(play, "Classic");
        // Opening the pack anew must not bring the price back, so the mark can't belong to the
        // closed sheet alone.
        Assert.Empty(play.Reaches<PackDetailsPanel>().FindAll<PriceButton>());
        play.Sees("On its way");
        // Other purchases can't start either, because they would only wait for the first one.
        play.Press(Key.Escape);
        OpenPack(play, "Classic Plus");
        // The extra coins make sure that the other pack is affordable, so that only the waiting
        // purchase can stop it.
        Give(play, CurrencyType.MainCurrency, 1000);
        play.Press("1,500");
        play.Sees("This has not begun");
        play.Press("OK");

        play.Calm();
        play.LeaveRewards();
        // The sum shows that the pack was paid once: 1500 - 600 + 1000 = 1900. Paid twice, it
        // would be 1300.
        play.Until(static () => Store.OnTheirWay.Value.Count == 0 && Purse.SoftQuantity == 1900, "it stays on its way, or costs more");
        LeagueBooks.AssertSameInventory(play);
        OpenPack(play, "Classic");
        // The price returns when nothing is on its way any more, so the pack can be bought again.
        Assert.NotNull(Price(play, "600"));
    }

    [Fact]
    public void The_notice_about_a_purchase_on_its_way_closes_when_it_arrives()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        OpenPack(play, "Classic");
        play.League.Refuse("applyOffer");
        play.Press("600");
        play.Sees("You will hear how it ends");
        play.Calm();
        // Nobody presses the price again. The game itself must bring the purchase to its end once
        // the league answers.
        play.Until(static () => Purse.SoftQuantity == 900, "nothing is bought");
        play.Run(_moment);
        // The notice has to go without a press on its button, and the sheet of the pack with it.
        Assert.False(play.CanRead("You will hear how it ends"));
        play.LeaveRewards();
        Assert.False(play.IsOpen<PackDetailsPanel>());
    }

    [Fact]
    public void A_purchase_arrives_once_even_if_the_player_signs_out_before_the_answer()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        OpenPack(play, "Classic");
        // The answer takes far longer than the presses that follow, so the player signs out while
        // it is still missing.
        play.Delay("applyOffer", TimeSpan.FromSeconds(20));
        play.Press("600");
        play.Press(Key.Escape);
        play.Run(_moment);
        // Makes sure that the purchase hasn't arrived yet, or the test would prove nothing about
        // signing out.
        Assert.Equal(1500, Purse.SoftQuantity);
        GameManager.Instance!.RequestLogout();
        play.Press("Play as guest");
        play.Reaches<MainMenu>();
        play.Calm();
        // The same player comes back as a guest, and the purchase must reach him in the new
        // session, paid once.
        play.Until(() => Purse.SoftQuantity == 900, "the purchase is lost");
        LeagueBooks.AssertSameInventory(play);
    }

    [Fact]
    public void A_pack_of_a_game_that_has_begun_meanwhile_cannot_be_bought_and_costs_nothing()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        // Takes the pack for two teams that ends first, which keeps the league's jump short.
        StoreOffer pack = Store.Offers.Value.Values.Where(static offer => offer is { MainCurrencyCost: 600, Teams.Count: 2 }).MinBy(static offer => offer.ApplicableEndDate)!;
        OfferDetails.Open(Services, new ShopOffers(pack), from: null);
        play.Reaches<PackDetailsPanel>();
        // The sheet was opened while the offer was valid, and stays open when the clock passes its
        // end by a minute. So the price can still be pressed.
        play.InLeague(league => league.Jump(pack.ApplicableEndDate.AddMinutes(1)));
        play.Press("600");
        play.Sees("This offer is over. Nothing was taken.");
        play.Press("OK");
        play.Reaches<ShopUI>();
        Assert.Equal(1500, Purse.SoftQuantity);
        Playthrough.Ways.GoToShop(ShopPage.Bundles);
        play.Until(() => play.Reaches<ShopUI>().FindAll<FoldingPanel>().Any(), "there are no other games");
        LeagueBooks.AssertSameInventory(play);
    }

    [Fact]
    public void After_a_pack_that_exceeds_the_card_slots_the_player_is_told_and_can_buy_more()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        Guid card = Store.CardsInInventory.Value.Keys.First();
        // Fills the collection up to 98 with copies of one card. The pack adds four, which makes
        // 102. The player must have no more than 98 before, because Repeat throws on a negative
        // count.
        play.InLeague(league => league.Give(OnlineSDK.Instance.ProfileId, Enumerable.Repeat(card, 98 - Store.CardCount)));
        play.Wait(Store.RequestInventoryAsync());
        OpenPack(play, "Classic");
        play.Press("600");
        play.Until(() => Store.CardCount == 102, "nothing is bought");
        play.LeaveRewards();
        play.Sees("Recycle cards, or get more slots.");
        play.Press("Buy slots");
        play.Sees("Card slots");
        Assert.True(play.IsOpen<ShopUI>());
    }

    [Fact]
    public void A_gift_is_announced_once_survives_a_refusal_and_is_given_once()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        // The gift is for the next game that is at least a minute away. If several games begin together, only one of them has an event of its own.
        GameplaySchedule? game = null;
        // More than two minutes must be left, so that the gift still belongs to this game after
        // the restart and the presses. An event of several games with the same kick-off shows that
        // games begin together.
        play.Until(
            () => (game = Kickoffs.FindGameOfGift(Contests)) is not null && TimeUtils.GetRemainingTime(game.GameTimeUTC) > TimeSpan.FromMinutes(2) && Contests.Any(one => one.IsMultiGameEvent() && one.GetKickoff() == game.GameTimeUTC),
            "no games begin together");
        // The count is set back before the restart, so that the gift is announced as if for the
        // first time.
        GiftPopupCount.Value = 0;
        play.StartAgain();
        play.Sees("A gift for you");
        // A press beside the popup must not take the gift away, as it is claimed next.
        play.Press(play.Stage.Root.Find<MainMenu>()!.Header);
        play.League.Refuse("applyOffer", status: 409);
        play.Press("Claim");
        play.Sees("That did not work");
        play.Press("OK");
        play.Calm();
        int cards = Store.CardCount;
        List<CardValue> gained = [];
        // Listens only from here, after the refused try, and collects the cards that the
        // successful one brings. Each must belong to a team of the chosen game.
        Store.OnNewCards += (change, _) => gained.AddRange(change.NewCards.Values);
        play.Press("Claim");
        play.Until(() => Store.CardCount == cards + 8, "there is no pack in it");
        Assert.All(gained, card => Assert.True(game!.IsTeamPlaying(card.Team), $"{card.Team} plays elsewhere"));
        LeagueBooks.AssertSameInventory(play);
        play.LeaveRewards();
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.Run(2 * _moment);
        Assert.False(play.CanRead("A gift for you"));
    }

    [Fact]
    public void A_gift_that_was_put_off_is_found_again_from_the_event_that_its_cards_can_play_in()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        GiftPopupCount.Value = 0;
        play.StartAgain();
        Pack pack = play.Reaches<PreregistrationGiftPopup>().Find<Pack>()!;
        // After 60 hours the game of the shown pack is over. The popup stays open meanwhile, and
        // must exchange the pack by itself.
        play.InLeague(static league => league.Jump(TimeUtils.ServerTime().AddHours(60)));
        play.Until(() => play.Reaches<PreregistrationGiftPopup>().Find<Pack>() != pack, "the pack stays that of a game that is over");
        play.Press("Later");
        play.Reaches<PackDetailsPanel>();
        play.Press(Key.Escape);
        GameplaySchedule? game = null;
        // None of the player's cards may play in the game of the gift, so that the event has a
        // reason to point to the gift's cards.
        play.Until(
            () => (game = Kickoffs.FindGameOfGift(Contests)) is not null && !Store.CardsInInventory.Value.Values.Any(card => game.IsTeamPlaying(card.Team)),
            "the player’s own team plays next");

        ZarnEvent contest = Contests.First(one => !one.IsMultiGameEvent() && one.GetNextGameSchedule()?.GameKey == game!.GameKey);
        // The task of the page is only observed, because the test has to go on while the page is
        // open.
        Background.Observe(Pages.Open(new EventDetails(contest, Playthrough.Ways.Events) { LineupSaved = static (_, _) => { } }));
        play.Reaches<EventDetails>();
        play.Run(_moment);
        play.Press("Your gift has cards for this game");
        play.Reaches<ShopUI>();
        play.Press("Claim");
        play.Until(static () => WaitingGift.Find(Store) is null, "the gift isn’t there");
    }

    [Fact]
    public void A_dot_leads_to_each_gift_and_comes_back_with_that_of_the_next_day()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        // The shop's button is the first one in the tab bar.
        TabBarButton tab = play.Stage.Root.Find<TabBar>()!.FindAll<TabBarButton>().First();
        Assert.True(IsCurrenciesMarked());
        int coins = Purse.SoftQuantity;
        Playthrough.Ways.GoToShop(ShopPage.Currencies);
        play.Run(_moment);
        // Looking at the page is enough to remove its dot, although its free coins haven't been
        // taken yet.
        Assert.False(IsCurrenciesMarked());
        play.Press("Free");
        play.Press(play.Reaches<CurrencyDetailsPanel>().Find<PriceButton>()!);
        play.Until(() => Purse.SoftQuantity == coins + 100, "nothing is given");
        play.LeaveRewards();
        Playthrough.Ways.GoToShop(ShopPage.Featured);
        play.Run(_moment);
        Assert.False(IsCurrenciesMarked());

        // The one for newcomers is still there.
        Assert.Equal(Badge.Dot, NewsAtEvents());
        play.Press("Shop");
        play.Press("Claim");
        play.Until(static () => Playthrough.Universe.Store.Rewards.CurrentReward is not null, "the gift isn’t there");
        play.LeaveRewards();
        Assert.Equal(0, NewsAtEvents());

        DateTime tomorrow = TimeUtils.ServerTime().AddHours(20);
        play.InLeague(league => league.Jump(tomorrow));
        // The player is still at the events, where NewsAtEvents has left him, so the dot must come
        // back without a visit to the shop.
        play.Until(() => tab.News == Badge.Dot, "nobody tells that it can be taken again");

        bool IsCurrenciesMarked() => play.Reaches<ShopUI>().FindAll<SegmentedTab>().Last().Find<Badge>() is not null;

        // Leaves the shop before it reads the dot on the shop's button, and doesn't return.
        // Whoever calls it has to open the shop again for further presses there.
        int NewsAtEvents()
        {
            MainMenu.Instance!.Show(MainMenuSubMenus.Events);
            play.Run(_moment);
            return tab.News;
        }
    }

    [Fact]
    public void The_starter_pack_is_offered_as_soon_as_the_player_can_pay_it()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        OpenPack(play, "Classic Plus");
        // The first coins have to go, because 1500 would be enough for the starter pack from the
        // beginning.
        play.Press(Price(play, "1,500"));
        play.Until(static () => Purse.SoftQuantity == 0, "nothing is bought");
        play.LeaveRewards();
        play.StartAgain();
        play.Reaches<MainMenu>();
        play.LeaveRewards();
        // Fills the purse up to 999, whatever the rewards have brought since. More than that would
        // make the amount negative, which Give can't take.
        Give(play, CurrencyType.MainCurrency, 999 - Purse.SoftQuantity);
        // The long wait gives the offer time to appear too early, one coin before it is due.
        play.Run(10 * _moment);
        Assert.Null(play.Stage.Root.Find<Modal>());

        // The thousandth coin must open the sheet without any press.
        Give(play, CurrencyType.MainCurrency, 1);
        play.Reaches<PackDetailsPanel>();
    }

    [Fact]
    public void Everything_on_the_shelves_opens_and_says_what_it_is()
    {
        using Playthrough play = Playthrough.Start();
        GoToShop(play);
        ShopServices shop = Services;
        ShopStock stock = new(Store.Offers.Value.Values, shop.Products.GetProducts(), Store.GetLinkedOffersByToken, needsShopTag: true, sellsSlots: true);
        // One team, one position and one game stand for their kinds, while each currency except
        // dust has a shelf of its own.
        ShopOffers[][] shelves =
        [
            [.. stock.LeaguePacks], [.. stock.TeamPacks[TeamId.PHI]], [.. stock.PositionPacks[CardPosition.K]], [.. stock.FeaturedBundles], [.. stock.Games[0].Items],
            .. Enum.GetValues<CurrencyType>().Where(static currency => currency != CurrencyType.DustCurrency).Select(currency => stock.Money[currency].ToArray()),
        ];
        foreach (ShopOffers[] shelf in shelves)
        {
            // An empty shelf would pass the loop below without any check.
            Assert.NotEmpty(shelf);
            foreach (ShopOffers item in shelf)
            {
                OfferDetails.Open(shop, item, from: null);
                OfferDetailsPanel sheet = play.Reaches<OfferDetailsPanel>();
                Assert.NotEmpty(sheet.FindAll<PriceButton>());
                Assert.DoesNotContain(sheet.FindAll<Label>(), static text => text.Text.Contains('[', StringComparison.Ordinal));
                // Other packs have the number of cards in their picture.
                if (item is { Type: ShopOfferType.Pack, Game.Count: > 0 })
                    Assert.Contains(sheet.FindAll<Label>(), text => text.Text == $"{item.Offer.CardCount} cards");
                sheet.Close();
                // The sheet must be gone before the next one opens, or the next search could find
                // this one again.
                play.Until(() => !sheet.Exists, "the sheet stays");
            }
        }
    }

    private static PlayerCurrencies Purse => Store.PlayerCurrencies.Value;

    /// <summary>
    /// Asks the running game at each use instead of keeping the manager, so the helpers still work
    /// after a restart or a new sign-in. The player has to be signed in.
    /// </summary>
    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    private static IReadOnlyList<ZarnEvent> Contests => OnlineSDK.Instance.Get<IEventManager>().AvailableEvents.Value;

    private static ShopServices Services => Playthrough.Ways.Shop;

    [Fact]
    public void Each_team_has_three_top_athletes_also_those_whom_it_does_not_lend()
    {
        using Playthrough play = Playthrough.Start();
        play.ComeIn();
        ShopServices shop = Playthrough.Ways.Shop;
        // There is one more code, for a team that has moved since.
        Assert.Equal(32, Enum.GetValues<TeamId>().Count(team => shop.TopAthletes(team).Count() == 3));
    }

    private static void GoToShop(Playthrough play)
    {
        play.ComeIn();
        // Some offers arrive after the sign-in, and the tests need the complete shelves.
        play.Until(() => Store.DelayedOffersReady, "there are no offers");
        Playthrough.Ways.GoToShop(ShopPage.Cards);
        play.Run(_moment);
    }

    /// <summary>Opens one of the league's packs, from any page.</summary>
    private static void OpenPack(Playthrough play, string strength)
    {
        Playthrough.Ways.GoToShop(ShopPage.Cards);
        play.Run(_moment);
        play.Press(strength);
        play.Reaches<PackDetailsPanel>();
        play.Run(_moment);
    }

    /// <summary>
    /// Compares the whole text with its thousands separator, as in "1,500", and throws if no button
    /// has it.
    /// </summary>
    private static PriceButton Price(Playthrough play, string price) =>
        play.Reaches<PackDetailsPanel>().FindAll<PriceButton>().First(button => button.Text.ToString() == price);

    private static void Give(Playthrough play, CurrencyType currency, int amount)
    {
        // Any currency other than the main one is treated as the hard one. An amount is given as
        // that many single items, so 5000 coins are 5000 times the same id.
        Guid item = OnlineSDK.Instance.Get<CatalogManager>().SearchItems(currency == CurrencyType.MainCurrency ? EZarnItemTag.Soft_currency : EZarnItemTag.Hard_currency)
            .Single(item => item.Type == EZarnItemType.Currency).Id;
        play.InLeague(league => league.Give(OnlineSDK.Instance.ProfileId, Enumerable.Repeat(item, amount)));
        // The league's books have changed without the game's doing, so it must fetch them before
        // the purse can show the gift.
        play.Wait(Store.RequestInventoryAsync());
    }
}
