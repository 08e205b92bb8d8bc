using Zarn.Shop.Details;
using Zarn.Shop.Panels;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Goods;

namespace Zarn.Shop;

/// <summary>Tiles of money: each heap is a size larger than the one before.</summary>
internal static class MoneyTiles
{
    /// <summary>What is sold of one currency, the cheapest first.</summary>
    public static IEnumerable<Tile> Make(ShopServices shop, IEnumerable<ShopOffers> items) => items.Select((item, index) => Make(shop, item, index + 1));

    /// <summary>What is special about an offer; empty for most.</summary>
    public static TextData GetMark(StoreOffer offer) => offer.IsBestOffer ? Texts.Shop_BestOffer : offer.IsOnSale ? Texts.Shop_OnSale : default;

    private static Tile Make(ShopServices shop, ShopOffers item, int size)
    {
        Heap heap = new(CurrencyTypeMap.GetGood(CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer)), size);
        Tile tile = new(heap with { OnLight = true }, NumberLocalizationHelper.FormatNumber(item.Offer.GetQuantityCurrency()), ShopPrices.Make(item, isWhole: true))
        {
            Flag = GetMark(item.Offer),
        };
        tile.Pressed += () => OfferDetails.Open(new CurrencyDetailsPanel(shop, item, heap), tile);
        if (item.Offer.IsDailyOffer)
            tile.Follow(shop.Store.Tokens, _ => ShowWhetherTaken(tile, shop, item.Offer));
        return tile;
    }

    /// <summary>What there is once a day leaves a token for as long.</summary>
    private static void ShowWhetherTaken(Tile tile, ShopServices shop, StoreOffer offer)
    {
        StoreToken? taken = offer.Items.Where(static item => item is { Type: EZarnItemType.Token, Quantity: > 0 }).Select(item => shop.Store.GetTokenDetails(item.Id)).FirstOrDefault();
        tile.IsAvailable = taken is null;
        if (taken?.ExpirationDate is not { } end)
            return;
        RenewalTime again = new(shop.Kickoffs, end, TextStyle.Number);
        again.Over += () => tile.IsAvailable = true;
        tile.ShowWhenAgain(again);
    }
}
