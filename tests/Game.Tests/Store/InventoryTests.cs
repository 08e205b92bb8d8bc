/*
 * Checks that the client's picture of the inventory ends up equal to the league's, even when
 * actions overlap or answers come late. The tests drive a Shopper on an OnlinePlay, start
 * purchases, line-up changes or pretended syncs, and then call HasWhatTheLeagueSays or wait with
 * Until for the expected state. What is given on the league's side reaches the client only with a
 * later answer, so such a change has to be waited for before it is checked.
 */
using Zarn.DevTools.Toolbox.Mocks;
using Zarn.Events;
using Zarn.Game.Tests.Events;
using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Store;

public sealed class InventoryTests
{
    /// <summary>Ten actions run at the same time: opening packs, levelling up and recycling. The league may carry them out in any order.</summary>
    [Fact]
    public void The_player_has_what_the_league_says_whatever_he_does()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeInRich();
        Assert.True(player.Buy("zarn.diamonds.1000").IsSuccess);
        Assert.Equal(1000, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();

        StoreOffer coins = player.Offer(offer => offer.Name == "15,000 coins");
        StoreOffer pack = player.Offer(offer => offer.HasTag(OfferTag.LeaguePack) && offer.MainCurrencyCost > 0);
        Assert.True(play.Wait(player.Apply(coins)).IsSuccess);
        OnlineAsyncResult<InventoryChange> opened = play.Wait(player.Apply(pack));
        Assert.NotEmpty(opened.Result!.NewCards);
        player.HasWhatTheLeagueSays();

        int mostDust = 0;
        // The highest balance is noted at each change, so dust counts even if it is gone again by
        // the end.
        player.Store.PlayerCurrencies.Changed += () => mostDust = Math.Max(mostDust, player.Store.PlayerCurrencies.Value.DustQuantity);
        for (int round = 0; round < 4; round++)
        {
            CardValue[] cards = [.. player.Store.CardsInInventory.Value.Values.OrderBy(_ => Random.Shared.Next())];
            // Recycling and levelling up draw from the same shuffled cards, so two wishes can
            // compete for one copy. Their single results go unchecked; what counts is that client
            // and league agree after the round.
            StoreOffer[] wishes =
            [
                .. Enumerable.Repeat(pack, 4),
                .. cards.Take(4).Select(card => player.Store.Offers.Value[card.DustId]),
                .. cards.Where(card => card.LevelUpId != Guid.Empty).Take(2).Select(card => player.Store.Offers.Value[card.LevelUpId]),
            ];
            play.Wait(Task.WhenAll(wishes.OrderBy(_ => Random.Shared.Next()).Select(player.Apply)));
            player.HasWhatTheLeagueSays();
        }
        // Without this, the rounds would also pass if no dust had ever arrived.
        Assert.True(mostDust > 0);
    }

    [Fact]
    public void A_pretended_purchase_gives_things_of_every_kind_until_the_league_is_asked()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeIn();
        ExtractedCatalogItem[] items = [.. player.Catalog.SearchItems()];
        Guid card = items.First(static item => item.HasTag(EZarnItemTag.Player)).Id, modifier = items.First(static item => item.Type == EZarnItemType.Modifier).Id;
        Guid token = items.First(static item => item.IsClaimableToken).Id, coins = items.First(static item => CurrencyTypeMap.GetCurrencyTypeFromItem(item) == CurrencyType.MainCurrency).Id;
        int before = player.Store.PlayerCurrencies.Value.SoftQuantity;

        // The card stands twice in the first list with 2 each and once in the second with 1, so 2
        // + 2 + 1 = 5 shows that repeated entries and repeated syncs add up. The other things get
        // 2 + 1 = 3.
        PrimaryStoreMock.MockPrimarySync(player.Store, player.Catalog, [.. new[] { card, modifier, token, coins, card }.Select(static id => new SecondaryStoreItem { ItemId = id, Quantity = 2 })]);
        PrimaryStoreMock.MockPrimarySync(player.Store, player.Catalog, [.. new[] { card, modifier, token, coins }.Select(static id => new SecondaryStoreItem { ItemId = id, Quantity = 1 })]);
        Assert.Equal(
            (5, 3, 3, before + 3),
            (player.Store.CardsInInventory.Value[card].Quantity, player.Store.ModifiersInInventory.Value[modifier].Quantity, player.Store.Tokens.Value[token].Quantity, player.Store.PlayerCurrencies.Value.SoftQuantity));
        // The league's answer replaces the pretended stock, so nothing of it may survive this
        // request.
        Assert.True(play.Wait(player.Store.RequestInventoryAsync()).IsSuccess);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>Cards enter and leave line-ups while packs are opened, and the answers arrive in any order.</summary>
    [Fact]
    public void Line_ups_take_cards_along_and_bring_them_back()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeIn();
        IEventManager events = play.Online.Get<IEventManager>();
        ZarnEvent zarnEvent = Team.NextEvent(play, ZarnEventType.Rookie);
        List<Guid> team = Team.OfFreeAgents(play, zarnEvent);
        Guid owned = play.Online.Get<CardManager>().GetCardIdsByZarnId(zarnEvent.Players[0].ZarnId)[0];
        // Two copies are needed, one to be recycled and one to go into the line-up.
        play.Wait(play.League.Give(play.Online.ProfileId, [owned, owned]));
        Assert.True(player.Buy(Shopper.Diamonds).IsSuccess);
        play.Until(() => player.Store.CardsInInventory.Value.GetValueOrDefault(owned)?.Quantity == 2);
        StoreOffer recycling = player.Store.Offers.Value[player.Store.CardsInInventory.Value[owned].DustId];

        play.Wait(Task.WhenAll(events.RegisterLineup(zarnEvent, team, [owned]), player.Apply(recycling), events.UnregisterLineup(zarnEvent), events.RegisterLineup(zarnEvent, team, [owned])));
        // CardCount includes the copy in the line-up and CardsInInventory doesn't: of two copies
        // one is recycled and one is locked, hence 1 and 0.
        play.Until(() => player.Store.CardCount == 1 && player.Store.CardsInInventory.Value.Count == 0);
        player.HasWhatTheLeagueSays();
        Assert.True(play.Wait(events.UnregisterLineup(zarnEvent)).IsSuccess);
        play.Until(() => player.Store.CardsInInventory.Value.GetValueOrDefault(owned)?.Quantity == 1);
        player.HasWhatTheLeagueSays();
    }

    /// <summary>The player changes his line-ups on another device, and does it again while this one asks what he has now.</summary>
    [Fact]
    public void An_answer_from_before_the_latest_doubt_settles_nothing()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeIn();
        Guid card = play.Online.Get<CardManager>().GetCardIdsByZarnId(Team.NextEvent(play, ZarnEventType.Rookie).Players[0].ZarnId)[0];
        using ManualResetEventSlim isRead = new(), isChanged = new();
        // Holds back one inventory answer that the league has already made, so that it describes
        // the time before the card was given. Later requests pass unhindered because of the limit
        // of one.
        play.League.Disturbances.Rewrite("requestInventoryAll", answer =>
        {
            isRead.Set();
            isChanged.Wait(TimeSpan.FromSeconds(30));
            return answer;
        }, times: 1);

        player.Store.UpdateLockedCards([new LineupCards(Guid.NewGuid(), [card])]);
        play.Until(() => isRead.IsSet);
        play.Wait(play.League.Give(play.Online.ProfileId, [card]));
        // This second doubt must come before the held answer is released. That answer lacks the
        // card, so the last wait ends only if the client asks again instead of taking it as
        // settled.
        player.Store.UpdateLockedCards([]);
        isChanged.Set();
        play.Until(() => player.Store.CardsInInventory.Value.ContainsKey(card));
    }
}
