using Zarn.Core;
using Zarn.Engine;
using Zarn.UI.Overlays;

namespace Zarn.Shop.Details;

/// <summary>Knows which sheet is about what: <c>OfferDetails.Open(shop, item, tile)</c></summary>
internal static class OfferDetails
{
    /// <summary>Opens the sheet of a pack, a box or a bundle. It closes when its owner goes.</summary>
    public static void Open(ShopServices shop, ShopOffers item, Element? owner)
    {
        DetailsSheet? sheet = item.Type switch
        {
            ShopOfferType.FeaturedBundle or ShopOfferType.EventBundle => new BundleDetailsPanel(shop, item),
            ShopOfferType.Pack => new PackDetailsPanel(shop, item),
            ShopOfferType.Currency => new CurrencyDetailsPanel(shop, item, (int)Store.CurrencyTypeMap.GetPackStrengthLevel(Store.CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer), item.Offer.GetQuantityCurrency()) + 1),
            _ => null,
        };
        if (sheet is null)
            Logger.ErrorAll(LogCategory.Store, "The shop doesn't know what {0} is", item.Offer);
        else
            sheet.Open(owner);
    }
}
