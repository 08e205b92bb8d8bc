using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Currencies;

namespace Zarn.Shop;

/// <summary>Makes the price of an offer.</summary>
internal static class ShopPrices
{
    /// <summary>The height of a word such as "Free", the same as that of a price.</summary>
    private const float LineHeight = 32;

    /// <summary>All prices of an offer: coins, diamonds, money.</summary>
    /// <param name="item">The offer.</param>
    /// <param name="isWhole">Whether to write large numbers in full.</param>
    public static Element Make(ShopOffers item, bool isWhole = false)
    {
        if (item.IsFree)
            return new Row { Least = new(0, LineHeight), Children = [new LocalizedText(Texts.FreeOffer, TextStyle.Label)] };
        List<Price> prices = [.. item.Prices.Select(price => Make(price.Currency, price.Cost, isWhole))];
        if (item.Product is { } product)
            prices.Add(Make(product));
        return new Prices([.. prices]);
    }

    /// <summary>The lowest price among several offers in each currency, or in money if they are sold for nothing else.</summary>
    public static Prices MakeLowest(IReadOnlyCollection<ShopOffers> items)
    {
        Price[] lowest = [.. items.SelectMany(static item => item.Prices)
            .GroupBy(static price => price.Currency, static price => price.Cost)
            .OrderBy(static costs => CurrencyTypeMap.Currencies[costs.Key].OrderingPriority)
            .Select(static costs => Make(costs.Key, costs.Min(), isWhole: false))];
        return lowest.Length == 0 && items.Select(static item => item.Product).OfType<PrimaryStoreProduct>().MinBy(static product => product.PrimaryStorePack.PriceDecimal) is { } cheapest
            ? new Prices(Make(cheapest))
            : new Prices(lowest);
    }

    private static Price Make(CurrencyType currency, int cost, bool isWhole) =>
        isWhole ? new Price(CurrencyTypeMap.Currencies[currency], NumberLocalizationHelper.FormatNumber(cost)) : new Price(CurrencyTypeMap.Currencies[currency], cost);

    private static Price Make(PrimaryStoreProduct product)
    {
        Price price = new(product.PrimaryStorePack.Price);
        if (product.PrimaryStorePack.IntroPrice != product.PrimaryStorePack.Price)
            price.Old = product.PrimaryStorePack.IntroPrice;
        return price;
    }
}
