using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Details;

/// <summary>Opens the right sheet for an offer: <c>OfferDetails.Open(shop, item, tile)</c></summary>
internal static class OfferDetails
{
    /// <summary>Opens the sheet of an offer.</summary>
    /// <param name="shop">The shop in which it is bought.</param>
    /// <param name="item">The offer.</param>
    /// <param name="from">The element that was pressed. The sheet closes when the player leaves its page.</param>
    public static void Open(ShopServices shop, ShopOffers item, Element? from)
    {
        DetailsSheet? sheet = item.Type switch
        {
            ShopOfferType.FeaturedBundle or ShopOfferType.EventBundle => new BundleDetailsPanel(shop, item),
            ShopOfferType.Pack => new PackDetailsPanel(shop, item),
            ShopOfferType.Currency => new CurrencyDetailsPanel(shop, item, CurrencyTypeMap.GetStorePackIcon(CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer), item.Offer.GetQuantityCurrency())),
            _ => null,
        };
        if (sheet is null)
            Logger.ErrorAll(LogCategory.Store, "The shop doesn't know what {0} is", item.Offer);
        else
            Open(sheet, from);
    }

    /// <summary>
    /// Opens a sheet that belongs to the page and not to the tile, because tiles disappear when their offer ends, and the sheet must stay
    /// open.
    /// </summary>
    public static void Open(DetailsSheet sheet, Element? from) => sheet.Open(from?.FindAbove<Sheet>() ?? from?.FindAbove<ShopUI>() as Element);
}
