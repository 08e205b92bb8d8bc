using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Details;

/// <summary>Knows which sheet is about what: <c>OfferDetails.Open(shop, item, tile)</c></summary>
internal static class OfferDetails
{
    /// <summary>Opens the sheet of anything in the shop.</summary>
    /// <param name="shop">Where it is bought.</param>
    /// <param name="item">What it is about.</param>
    /// <param name="from">What was pressed. The sheet goes when the player leaves that place.</param>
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

    /// <summary>Tiles come and go with the hours of the league, and nobody is to lose what they are reading.</summary>
    public static void Open(DetailsSheet sheet, Element? from) => sheet.Open(from?.FindAbove<Sheet>() ?? from?.FindAbove<ShopUI>() as Element);
}
