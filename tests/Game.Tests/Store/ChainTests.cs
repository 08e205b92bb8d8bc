/*
 * Buys offers from a small made-up catalog in which one token yields another, and checks how far
 * the store follows such chains by itself. Each test starts its own OnlinePlay with the shared
 * content, lets a Shopper come in, applies an offer and compares balances and tokens with fixed
 * sums or with the league's account. The tests about lost or refused answers disturb the
 * applyOffer call before the purchase, and then wait until the store has caught up.
 */
using Zarn.Game.Tests.Online;
using Zarn.League.World;
using Zarn.Online;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;

namespace Zarn.Game.Tests.Store;

/// <summary>Tokens whose offers give other tokens.</summary>
public sealed class ChainTests
{
    private static readonly Guid _coins = Id(1), _slots = Id(2), _adrenaline = Id(3), _diamonds = Id(4), _experience = Id(5);
    private static readonly Guid _box = Id(10), _bag = Id(11), _pack = Id(12), _heads = Id(13), _tails = Id(14);
    private static readonly Guid _bundle = Id(20), _coin = Id(21), _unopened = Id(22);

    /// <summary>
    /// A negative quantity is what an offer takes and a positive one what it gives, so Id(30) turns
    /// a box into a pack and a coin. Heads and tails give each other, a circle that would never end
    /// if an offer could be opened again in the same chain.
    /// </summary>
    private static readonly StoreContent _content = new(
        [
            Item(_coins, ItemType.Currency, CurrencyTag.Soft),
            Item(_diamonds, ItemType.Currency, CurrencyTag.Hard),
            Item(_slots, ItemType.Currency, CurrencyTag.CardSlots),
            Item(_adrenaline, ItemType.Currency, CurrencyTag.Adrenaline),
            Item(_experience, ItemType.Experience, "ManagerXP"),
            .. new[] { _box, _bag, _pack, _heads, _tails }.Select(token => Item(token, ItemType.Token, "Token", "Claimable")),
        ],
        [
            Offer(_bundle, (_box, 2), (_bag, 1)),
            Offer(Id(30), (_box, -1), (_pack, 1), (_coins, 1)),
            Offer(Id(31), (_bag, -1), (_pack, 2)),
            Offer(Id(32), (_pack, -1), (_coins, 10)),
            Offer(_coin, (_heads, 1)),
            Offer(Id(33), (_heads, -1), (_tails, 1), (_coins, 1)),
            Offer(Id(34), (_tails, -1), (_heads, 1), (_coins, 1)),
            Offer(_unopened, (_box, 1)),
        ],
        [], [new(500, [])]);

    [Fact]
    public void Everything_that_leads_on_is_opened_once()
    {
        using OnlinePlay play = new(_content);
        Shopper player = new(play);
        player.ComeIn();
        OnlineAsyncResult<InventoryChange> opened = play.Wait(player.Apply(player.Store.Offers.Value[_bundle]));
        // Two boxes give 2 coins and 2 packs, the bag gives 2 more packs, and the 4 packs give 40
        // coins: 42 in all.
        Assert.Equal(42, opened.Result!.NewCurrencies.SoftQuantity);
        Assert.All([_box, _bag, _pack], token => Assert.Null(player.Store.GetTokenDetails(token)));
        player.HasWhatTheLeagueSays();

        play.Wait(player.Apply(player.Store.Offers.Value[_coin]));
        // Heads give a coin and tails, tails give a coin and heads again, and there the chain
        // stops: 42 + 2 = 44.
        Assert.Equal(44, player.Store.PlayerCurrencies.Value.SoftQuantity);
        player.HasWhatTheLeagueSays();
    }

    [Fact]
    public void An_offer_knows_the_offers_that_it_leads_to()
    {
        using OnlinePlay play = new(_content);
        new Shopper(play).ComeIn();
        SecondaryStoreManager store = play.Universe.Store.Inventory;

        // Only the next step is linked: the pack's offer Id(32) is missing, although box and bag
        // both lead to it.
        Assert.Equal([Id(30), Id(31)], store.GetLinkedOffers(_bundle).Select(static offer => offer.Id));
        Assert.False(store.HasLinkedOffers(Id(32)));
        Assert.Empty(store.GetLinkedOffers(Guid.NewGuid()));
    }

    /// <summary>A lost answer doesn't lead to a second purchase, and packs that are still closed are opened at the next start.</summary>
    [Fact]
    public void Packs_that_were_not_opened_are_opened_at_the_next_start()
    {
        using OnlinePlay play = new(_content);
        Shopper player = new(play);
        Guid device = Guid.NewGuid();
        player.ComeIn(device);
        play.League.Disturbances.CutOff("applyOffer", times: 2);
        // Without automatic redeeming the box stays closed, which is the state that the restart
        // has to find.
        Assert.True(play.Wait(player.Store.ApplyOffers([new StoreOfferBuyRequest(player.Store.Offers.Value[_unopened]) { AutoredeemToken = false }])).IsSuccess);
        Assert.Equal(1, player.Store.GetTokenDetails(_box)?.Quantity);

        play.Restart();
        player.ComeIn(device);
        // The box gives 1 coin and a pack, and the pack another 10.
        play.Until(() => player.Store.PlayerCurrencies.Value.SoftQuantity == 11);
        player.HasWhatTheLeagueSays();
    }

    [Fact]
    public void A_paid_offer_counts_as_applied_and_its_packs_open_once_the_league_allows_it()
    {
        using OnlinePlay play = new(_content);
        Shopper player = new(play);
        player.ComeIn();
        // The rewriting changes nothing but takes the first call, so the purchase itself gets
        // through and the refusal meets the calls that open its packs.
        play.League.Disturbances.Rewrite("applyOffer", static answer => answer, times: 1);
        play.League.Disturbances.Refuse("applyOffer", status: 409);
        OnlineAsyncResult<InventoryChange> paid = play.Wait(player.Apply(player.Store.Offers.Value[_bundle]));
        Assert.True(paid is { IsSuccess: true, Result: { OffersApplied: 1, HasClosedPacks: true } });
        Assert.Equal(0, player.Store.PlayerCurrencies.Value.SoftQuantity);
        play.League.Disturbances.Calm();
        play.Until(() => player.Store.PlayerCurrencies.Value.SoftQuantity == 42);
        player.HasWhatTheLeagueSays();
    }

    [Fact]
    public void An_offer_that_was_applied_is_noticed_although_its_answer_got_lost_and_repetitions_are_refused()
    {
        using OnlinePlay play = new(_content);
        Shopper player = new(play);
        player.ComeIn();
        play.League.Disturbances.CutOff("applyOffer", times: 1);
        play.League.Disturbances.Refuse("applyOffer", status: 409);
        Assert.True(play.Wait(player.Apply(player.Store.Offers.Value[_coin])).Failed);
        // The purchase was reported as failed although the league carried it out, so the token has
        // to appear without the test buying again.
        play.Until(() => player.Store.Tokens.Value.Count > 0);
        player.HasWhatTheLeagueSays();
    }

    private static Guid Id(int number) => new(number, 0, 0, [0, 0, 0, 0, 0, 0, 0, 0]);

    private static CatalogItem Item(Guid id, string type, params string[] tags) => new() { ItemId = id, NameId = $"{id}", Type = type, Tags = tags };

    private static Offer Offer(Guid id, params (Guid Item, int Quantity)[] items) => new()
    {
        OfferId = id,
        NameId = $"test.{id}",
        Type = "Bundle",
        Tags = ["fetch_mandatory"],
        Items = [.. items.Select(item => new ItemAmount(item.Item, item.Quantity))],
    };
}
