using Zarn.Game.Tests.Online;
using Zarn.Online;
using Zarn.Store;

namespace Zarn.Game.Tests.Store;

public sealed class InventoryTests
{
    /// <summary>Packs, levels and dust, ten at once: the league books them in whatever order they come.</summary>
    [Fact]
    public void The_player_has_what_the_league_says_whatever_he_does()
    {
        using OnlinePlay play = new();
        Shopper player = new(play);
        player.ComeIn();
        Assert.True(player.Buy("zarn.diamonds.13000").IsSuccess);
        Assert.Equal(13000, player.Store.PlayerCurrencies.Value.HardQuantity);
        player.HasWhatTheLeagueSays();

        StoreOffer coins = player.Offer(offer => offer.Name == "32,000 coins");
        StoreOffer pack = player.Offer(offer => offer.HasTag(OfferTag.LeaguePack) && offer.MainCurrencyCost > 0);
        Assert.True(play.Wait(player.Apply(coins)).IsSuccess);
        OnlineAsyncResult<InventoryChange> opened = play.Wait(player.Apply(pack));
        Assert.NotEmpty(opened.Result!.NewCards);
        player.HasWhatTheLeagueSays();

        for (int round = 0; round < 4; round++)
        {
            CardValue[] cards = [.. player.Store.CardsInInventory.Value.Values.OrderBy(_ => Random.Shared.Next())];
            StoreOffer[] wishes =
            [
                .. Enumerable.Repeat(pack, 4),
                .. cards.Take(4).Select(card => player.Store.Offers.Value[card.DustId]),
                .. cards.Where(card => card.LevelUpId != Guid.Empty).Take(2).Select(card => player.Store.Offers.Value[card.LevelUpId]),
            ];
            play.Wait(Task.WhenAll(wishes.OrderBy(_ => Random.Shared.Next()).Select(player.Apply)));
            player.HasWhatTheLeagueSays();
        }
        Assert.True(player.Store.PlayerCurrencies.Value.DustQuantity > 0);
    }
}
