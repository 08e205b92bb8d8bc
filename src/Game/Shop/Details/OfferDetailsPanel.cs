using Zarn.UI.Stadium;

namespace Zarn.Shop.Details;

/// <summary>
/// The base of sheets for an offer: its picture, its contents and its price. They close when the player has bought it, or when it can't be
/// bought any more.
/// </summary>
internal abstract class OfferDetailsPanel : DetailsSheet
{
    /// <summary>The gap between the picture and the first line.</summary>
    private const float BelowPicture = 24;

    protected OfferDetailsPanel(ShopServices shop, ShopOffers item, LitShelf picture, params ElementList content)
        : base(picture, new Column { Padding = new Insets(0, BelowPicture, 0, BelowPicture), Children = content })
    {
        if (!item.IsForSale)
            return;
        PriceButtons prices = new(shop, item);
        prices.Ended += Close;
        Foot = prices;
    }
}
