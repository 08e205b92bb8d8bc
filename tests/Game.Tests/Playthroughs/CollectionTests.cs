/*
 * Plays through what an owner does with cards: search, recycle, buy slots and level up, with a
 * league that at times refuses, delays or garbles its answers. The tests open the collection with
 * OpenCollection or PutIntoBin, act by pressing buttons, and then compare the store's counts with
 * numbers read before the action. Give changes the league's books and fetches the inventory again,
 * so that a test can begin with an exact purse. Where cards or money moved,
 * LeagueBooks.AssertSameInventory checks that the game and the league agree at the end.
 */
using Zarn.Engine.Input;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.UI;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Shop;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Currencies;
using Zarn.UI.Cards;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.Playthroughs;

/// <summary>The player's actions with cards, in the real league.</summary>
public sealed class CollectionTests
{
    [Fact]
    public void A_card_is_found_by_its_name_and_looked_at()
    {
        using Playthrough play = Playthrough.Start();
        OpenCollection(play);
        CardValue wanted = Store.CardsInInventory.Value.Values.First();
        play.Press(Icon(play, "Magnify"));
        // One event for each letter, so the search runs on a growing text as it does at a
        // keyboard.
        foreach (char letter in wanted.LastName)
            play.Stage.Input.TextTyped($"{letter}");
        play.Step();
        // Holds for an empty list too. That the wanted card is among the results is proved by
        // Open, which fails if it isn't there.
        Assert.All(Shown(play), card => Assert.Contains(wanted.LastName, card.LastName, StringComparison.OrdinalIgnoreCase));
        // Other athletes may have the same name, so this opens the right one.
        Open(play, wanted);
        play.Reaches<CardDetail>();
        play.Sees(CardLocalizationHelper.GetPointsFrom(wanted.Ability!.Name).ToString());
        play.Run(TimeSpan.FromSeconds(1));
        play.Press("Fantasy");
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        play.Run(TimeSpan.FromSeconds(1));
        play.Press(Key.Escape);
        // After two Escapes the whole collection must be back. Both counts are cut at 9, because
        // it is enough that many cards are shown: with 30 owned and 12 shown it compares 9 with 9,
        // while with 5 owned it needs exactly 5.
        Assert.Equal(Math.Min(Store.CardCount, 9), Math.Min(Shown(play).Count(), 9));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Cards_are_counted_only_where_their_number_is_limited(bool isLimited)
    {
        using Playthrough play = Playthrough.Start(switches: new Dictionary<string, bool> { [nameof(FeatureSwitch.LimitedRoster)] = isLimited });
        OpenCollection(play);
        // A counter may exist in the tree and still be inactive, so its presence alone proves
        // nothing.
        Assert.Equal(isLimited, play.Stage.Root.FindAll<LimitedRosterCounter>().Any(static counter => counter.ActiveInTree));
    }

    [Fact]
    public void Cards_that_the_league_refuses_to_recycle_stay_and_can_be_tried_again()
    {
        using Playthrough play = Playthrough.Start();
        PutIntoBin(play, 3);
        Ear ear = new();
        play.Stage.Sounds = ear;
        // This card is already in the bin. Three presses may make only two sounds, so one of the
        // quick pair has no effect: the card leaves the bin, and half a second later returns to
        // it. That is why the button below still speaks of 3 cards.
        CardButton first = play.Stage.Root.Find<RecyclableCard>()!.Find<CardButton>()!;
        play.Press(first);
        play.Press(first);
        play.Run(TimeSpan.FromSeconds(0.5));
        play.Press(first);
        Assert.Equal([Sfx.Click, Sfx.Throw], ear.Heard().Where(static sound => sound.Length > 0));

        // Read before the attempt, as both later checks are measured against these numbers.
        int cards = Store.CardCount, dust = Store.PlayerCurrencies.Value.DustQuantity;
        play.League.Refuse("applyOffer", status: 409);
        play.Press("Recycle 3 cards");
        play.Run(TimeSpan.FromSeconds(1));
        PressTwice(play, "Recycle");
        play.Press("OK");
        // After the refusal the question is still open with the same cards, so the player needn't
        // choose them again.
        play.Sees("Recycle 3 cards?");
        Assert.Equal(cards, Store.CardCount);
        LeagueBooks.AssertSameInventory(play);

        play.Calm();
        play.Run(TimeSpan.FromSeconds(1));
        // The same cards go out once more, now that the league answers normally.
        PressTwice(play, "Recycle");
        play.Press(Icon(play, "SkipNext"));
        play.Until(() => play.IsOpen<PlayerStore>(), "the collection doesn’t come back");
        // Exactly three cards are gone although the button was pressed twice, so the second press
        // recycled nothing more.
        Assert.Equal(cards - 3, Store.CardCount);
        Assert.True(Store.PlayerCurrencies.Value.DustQuantity > dust);
        Assert.False(Pages.AreOpen);
        LeagueBooks.AssertSameInventory(play);
    }

    [Fact]
    public void A_player_with_too_many_cards_is_told_and_can_buy_slots_at_once()
    {
        using Playthrough play = Playthrough.Start();
        OpenCollection(play);
        // With 100 slots and 60 cards there is room for 40. The first gift of 37 leaves 3 free
        // places and brings the early warning; the next 4 make 101 cards, one over the limit.
        int room = Store.PlayerCurrencies.Value.CollectionCardSlotQuantity - Store.CardCount;
        Give(play, Enumerable.Repeat(Store.CardsInInventory.Value.Keys.First(), room - 3));
        play.Sees("Almost full");
        Give(play, Enumerable.Repeat(Store.CardsInInventory.Value.Keys.First(), 4));
        play.Sees("Too many cards");
        play.Press("Buy slots");
        play.Reaches<RosterSlotsPopup>();
    }

    /// <summary>
    /// With one dust too few, with exactly enough, with a double press, and with a league that is slow or can't be understood for a while. Another copy
    /// plays in an event, and stays as it is.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_card_rises_one_level_for_exactly_what_it_costs(bool isAnswered)
    {
        using Playthrough play = Playthrough.Start();
        OpenCollection(play);
        CardManager cards = OnlineSDK.Instance.Get<CardManager>();
        ZarnEvent contest = play.NextEvent();
        // The card must belong to an athlete of the next event, or it couldn't be put into the
        // lineup below. It starts at level 1, so that the result can only be level 2.
        CardValue card = contest.Players.SelectMany(athlete => cards.GetCardIdsByZarnId(athlete.ZarnId)).Select(id => cards.CreateCardFromCatalog<CardValue>(id)!)
            .First(static one => one is { CardType: CardRarity.Legendary, Level: 1 });
        // The price of this one step. The purse is filled to exactly these amounts, so it must be
        // empty afterwards.
        const int dust = 800, coins = 1500;
        PlayerCurrencies had = Store.PlayerCurrencies.Value;
        // Two copies, one for the lineup and one to raise. Then the purse: with 300 dust at the
        // start, 800 - 300 - 1 = 499 more make 799, one too few, while the coins are brought to
        // 1500. Repeat throws for a negative count, so the player mustn't begin with more than 799
        // dust or 1500 coins.
        Give(play, [card.Id, card.Id, .. Enumerable.Repeat(IdOf(CurrencyType.DustCurrency), dust - had.DustQuantity - 1), .. Enumerable.Repeat(IdOf(CurrencyType.MainCurrency), coins - had.SoftQuantity)]);
        Assert.True(play.Wait(OnlineSDK.Instance.Get<IEventManager>().RegisterLineup(contest, Team.OfFreeAgents(OnlineSDK.Instance, contest), [card.Id])).IsSuccess);
        Find(play, card);
        play.Run(TimeSpan.FromSeconds(1));
        CardDetail page = play.Reaches<CardDetail>();
        Button levelUp = page.FindAll<Button>().Last();
        Assert.False(levelUp.Interactable);

        // The missing dust arrives while the page is open, and the button must wake up without the
        // page being opened again.
        Give(play, [IdOf(CurrencyType.DustCurrency)]);
        Assert.True(levelUp.Interactable);
        play.Press("Level up");
        play.Run(TimeSpan.FromSeconds(1));
        play.Spoil("applyOffer", isAnswered ? "late" : "unreadable");
        PressTwice(play, "Level up");
        if (isAnswered)
        {
            // Escape while the answer is still on its way must not lose the page or the result:
            // "Level 2" is expected on the screen below.
            play.Press(Key.Escape);
        }
        else
        {
            // The league has done the work although its answer can't be read. The old card
            // disappears from the inventory, and the page must unlock it and tell the player that
            // the result is still to come.
            play.Until(() => !Store.CardsInInventory.Value.ContainsKey(card.Id), "the league does nothing");
            Assert.False(page.Find<Card>()!.Face!.Locked);
            play.Sees("You will hear how it ends");
        }
        play.Run(TimeSpan.FromSeconds(1));
        play.Calm();
        play.Sees("Level 2");
        Assert.False(page.Find<Card>()!.Face!.Locked);
        // A press ends the celebration.
        play.Press(page);
        play.Run(TimeSpan.FromSeconds(1));
        Assert.Null(play.Stage.Root.Find<LevelUpCelebration>());
        // Both at zero means that the price was paid once: the double press bought no second step.
        Assert.Equal((0, 0), (Store.PlayerCurrencies.Value.DustQuantity, Store.PlayerCurrencies.Value.SoftQuantity));
        CardValue risen = Assert.Single(Store.GetOwnedCardsWithAthleteId(card.ZarnId), one => one.CardType == CardRarity.Legendary);
        Assert.Equal(2, risen.Level);
        LeagueBooks.AssertSameInventory(play);

        // In a wide window the collection stands beside the page, and frames the card that is open there.
        play.Resize(1920, 1080);
        play.Run(TimeSpan.FromSeconds(1));
        // The raised card has an id of its own, so the frame must have moved from the old id to
        // the new one. Single also fails if a second button is lit.
        Assert.Equal(risen.Id, Assert.Single(play.Stage.Root.FindAll<ButtonBase>(), static button => button.IsLit).Subject);
    }

    /// <summary>The program ends after the first of two cards was recycled, before it, or after both.</summary>
    [Fact]
    public void A_game_that_ends_while_cards_crumble_has_lost_nothing()
    {
        using Playthrough play = Playthrough.Start();
        PutIntoBin(play, 2);
        int cards = Store.CardCount, dust = Store.PlayerCurrencies.Value.DustQuantity;
        DustConfig worth = OnlineSDK.Instance.Get<CraftManager>().DustConfig.Value!;
        // What each chosen card is worth, in the order of the bin. It must be worked out now, as
        // the cards may be gone later.
        int[] gains = [.. play.Reaches<CardRecyclageMenu>().Chosen.Select(card => (int)worth.GetDustInfoByCardValue(card.CardType, card.Level)!.DustValue)];
        play.Delay("applyOffer", TimeSpan.FromSeconds(2));
        play.Press("Recycle 2 cards");
        play.Run(TimeSpan.FromSeconds(1));
        PressTwice(play, "Recycle");
        // Each answer takes two seconds, so the restart below can fall between the two cards. The
        // check at the end holds wherever it falls.
        play.Run(TimeSpan.FromSeconds(4));

        play.StartAgain();
        play.Calm();
        play.Reaches<MainMenu>();
        play.Until(static () => Store.CardsInInventory.Value.Count > 0, "there are no cards");
        // Only cards that are really gone may have paid. With gains of 50 and 20, no missing card
        // means no new dust, one means 50, and two mean 70. This counts on the cards being
        // recycled in the order of the bin.
        Assert.Equal(dust + gains.Take(cards - Store.CardCount).Sum(), Store.PlayerCurrencies.Value.DustQuantity);
        LeagueBooks.AssertSameInventory(play);
    }

    /// <summary>
    /// Asked for at each use and not kept in a field, so that code after StartAgain speaks to the
    /// current game.
    /// </summary>
    private static ISecondaryStoreManager Store => OnlineSDK.Instance.Get<ISecondaryStoreManager>();

    /// <summary>
    /// Currencies are catalogue items too, and giving one such item adds one unit. Fails if the
    /// catalogue has no item for the currency.
    /// </summary>
    private static Guid IdOf(CurrencyType currency) =>
        OnlineSDK.Instance.Get<CatalogManager>().SearchItems().First(item => CurrencyTypeMap.GetCurrencyTypeFromItem(item) == currency).Id;

    private static IEnumerable<CardFace> Shown(Playthrough play) => play.Stage.Root.Find<PlayerStore>()!.FindAll<Card>().Select(static card => card.Face!);

    private static IconButton Icon(Playthrough play, string name) => play.Stage.Root.FindAll<IconButton>().First(button => button.Name == name);

    private static void OpenCollection(Playthrough play)
    {
        play.ComeIn();
        // The game may show its menu before the inventory has come, and a collection opened too
        // early would have nothing to press.
        play.Until(static () => Store.CardsInInventory.Value.Count > 0 && Store.DelayedOffersReady, "there are no cards");
        play.Press("Collection");
        play.Run(TimeSpan.FromSeconds(1));
    }

    /// <summary>Selects the first cards of the collection for recycling.</summary>
    private static void PutIntoBin(Playthrough play, int cards)
    {
        OpenCollection(play);
        play.Press(Icon(play, "Recycle"));
        play.Reaches<CardRecyclageMenu>();
        play.Run(TimeSpan.FromSeconds(1));
        // The buttons are collected before the first press, because a press can change the tree
        // that the search walks through.
        foreach (CardButton card in play.Stage.Root.FindAll<RecyclableCard>().Take(cards).Select(static place => place.Find<CardButton>()!).ToArray())
            play.Press(card);
    }

    /// <summary>Searches for a card by its name, and opens it.</summary>
    private static void Find(Playthrough play, CardValue card)
    {
        play.Press(Icon(play, "Magnify"));
        play.Stage.Input.TextTyped(card.Name);
        play.Step();
        Open(play, card);
    }

    /// <summary>
    /// Compares faces and not names, so namesakes and other levels of the same athlete aren't
    /// opened by mistake.
    /// </summary>
    private static void Open(Playthrough play, CardValue card) =>
        play.Press(play.Stage.Root.Find<PlayerStore>()!.FindAll<CardButton>().First(button => button.Card.Face == card.GetFace()));

    /// <summary>Presses twice, before the first press can have an answer.</summary>
    private static void PressTwice(Playthrough play, string text)
    {
        // A question lies above the page and comes later in the tree, so the last match is the
        // button on top. It is looked up once, and both presses hit the same button even if the
        // first changes its label.
        Button button = play.Stage.Root.FindAll<Button>().Last(one => one.FindAll<Engine.Text.Label>().Any(label => label.Text == text));
        play.Press(button);
        play.Press(button);
    }

    private static void Give(Playthrough play, IEnumerable<Guid> items)
    {
        play.InLeague(league => league.Give(OnlineSDK.Instance.ProfileId, items));
        // The gift is made behind the game's back. Until the inventory is requested again, the
        // store would still show the old numbers.
        play.Wait(Store.RequestInventoryAsync());
    }
}
