using Zarn.Events;
using Zarn.Shop.Details;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Goods;

namespace Zarn.Shop;

/// <summary>Makes the tiles for currencies. Each picture shows a larger heap than the one before.</summary>
internal static class MoneyTiles
{
    /// <summary>The tiles for one currency, the cheapest first.</summary>
    public static IEnumerable<Tile> Make(ShopServices shop, IEnumerable<ShopOffers> items) => items.Select((item, index) => Make(shop, item, index + 1));

    /// <summary>The mark on an offer, such as "Best offer"; empty for most.</summary>
    public static TextData GetMark(StoreOffer offer) => offer.IsBestOffer ? Texts.Shop_BestOffer : offer.IsOnSale ? Texts.Shop_OnSale : default;

    private static Tile Make(ShopServices shop, ShopOffers item, int size)
    {
        Heap heap = new(CurrencyTypeMap.GetGood(CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer)), size);
        Tile tile = new(heap with { OnLight = true }, NumberLocalizationHelper.FormatNumber(item.Offer.GetQuantityCurrency()), ShopPrices.Make(item, isWhole: true))
        {
            Flag = GetMark(item.Offer),
        };
        tile.Pressed += () => OfferDetails.Open(new CurrencyDetailsPanel(shop, item, heap), tile);
        FollowWhetherTaken(tile, shop, item.Offer);
        return tile;
    }

    /// <summary>Marks the tile of a daily offer while it is taken. Taking it gives a token that lasts until it can be taken again.</summary>
    public static void FollowWhetherTaken(Tile tile, ShopServices shop, StoreOffer offer)
    {
        if (offer.IsDailyOffer)
            tile.Follow(shop.Store.Tokens, _ => ShowWhetherTaken(tile, shop, offer));
    }

    private static void ShowWhetherTaken(Tile tile, ShopServices shop, StoreOffer offer)
    {
        StoreToken? taken = shop.Store.FindTaken(offer);
        tile.IsAvailable = taken is null;
        if (taken?.ExpirationDate is not { } end)
            return;
        KickoffTime again = new(shop.Kickoffs, () => end, TextStyle.Number, Texts.Daily_Reset_Time);
        again.Over += () => tile.IsAvailable = true;
        tile.ShowWhenAgain(again);
    }
}
