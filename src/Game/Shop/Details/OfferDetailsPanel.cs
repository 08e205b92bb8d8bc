using Zarn.UI.Stadium;

namespace Zarn.Shop.Details;

/// <summary>A sheet about one thing in the shop: how it looks, what is in it, and what it costs. It goes when the player has bought it, or could no more.</summary>
internal abstract class OfferDetailsPanel : DetailsSheet
{
    /// <summary>Between the picture and the first line.</summary>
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
