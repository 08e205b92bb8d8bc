/*
 * Lists what is sold for each currency, in the order given to the constructor, and skips
 * currencies without offers. Show records each zone it builds, so that GoTo can find it, even if
 * the request came before the offers.
 */
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Shop.Panels;

/// <summary>A page with a zone for each currency: diamonds and coins, or adrenaline and card slots.</summary>
internal sealed class MoneyPanel(ShopServices shop, ILive<ShopStock> stock, params IReadOnlyList<CurrencyType> currencies) : ShopPanelBase(shop, stock)
{
    private readonly Dictionary<CurrencyType, Element> _zones = [];

    /// <summary>Scrolls to the zone of a currency.</summary>
    public void GoTo(CurrencyType currency) => ScrollTo(() => _zones.GetValueOrDefault(currency));

    protected override IEnumerable<ShopOffers> Choose(ShopStock stock) => currencies.SelectMany(currency => stock.Money[currency]);

    protected override void Show(ShopStock stock)
    {
        _zones.Clear();
        foreach (CurrencyType currency in currencies)
        {
            if (!stock.Money[currency].Any())
                continue;
            Column zone = MakeZone(CurrencyTypeMap.Currencies[currency].Name, MoneyTiles.Make(Shop, stock.Money[currency]));
            // Only the first zone with a product gets the purse. Index 1 puts it between the title
            // and the grid that MakeZone creates.
            if (Zones.Find<PlayMoney>(withHidden: true) is null && MakePurse(stock.Money[currency]) is { } purse)
                zone.Children.Insert(1, purse);
            Zones.Children.Add(_zones[currency] = zone);
        }
    }
}
