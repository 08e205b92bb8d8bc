using Zarn.Engine;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;
using Zarn.Localisation;
using Zarn.Store;
using Zarn.UI;

namespace Zarn.Shop;

/// <summary>Writes what things cost.</summary>
internal static class ShopPrices
{
    /// <summary>A word takes as much room as a price.</summary>
    private const float LineHeight = 32;

    private static readonly CurrencyType[] _currencies = [CurrencyType.MainCurrency, CurrencyType.HardCurrency];

    /// <summary>All prices of one thing: coins, diamonds, money.</summary>
    /// <param name="item">What is sold.</param>
    /// <param name="isWhole">Whether there is room for the whole number.</param>
    public static Element Make(ShopOffers item, bool isWhole = false)
    {
        if (item.IsFree)
            return new Row { Least = new(0, LineHeight), Children = [new LocalizedText(Texts.FreeOffer, TextStyle.Label)] };
        List<Price> prices = [.. _currencies.Select(currency => (Currency: currency, Offer: item.GetOffer(currency))).Where(static price => price.Offer is not null)
            .Select(price => Make(price.Currency, price.Offer!.GetCost(price.Currency), isWhole))];
        if (item.Product is { } product)
            prices.Add(Make(product));
        return new Prices([.. prices]);
    }

    /// <summary>The lowest price of several things in each currency.</summary>
    public static Prices MakeLowest(IEnumerable<ShopOffers> items) => new([.. _currencies
        .Select(currency => (Currency: currency, Lowest: items.Select(item => item.GetOffer(currency)?.GetCost(currency) ?? 0).Where(static cost => cost > 0).DefaultIfEmpty(0).Min()))
        .Where(static price => price.Lowest > 0)
        .Select(static price => Make(price.Currency, price.Lowest, isWhole: false))]);

    private static Price Make(CurrencyType currency, int cost, bool isWhole) =>
        isWhole ? new Price(CurrencyTypeMap.Currencies[currency], NumberLocalizationHelper.FormatNumber(cost)) : new Price(CurrencyTypeMap.Currencies[currency], cost);

    private static Price Make(PrimaryStoreProduct product)
    {
        Price price = new(TextData.Literal(product.PrimaryStorePack.Price));
        if (product.PrimaryStorePack.IntroPrice != product.PrimaryStorePack.Price)
            price.Old = TextData.Literal(product.PrimaryStorePack.IntroPrice);
        return price;
    }
}
