using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Football;
using Zarn.UI.Goods;
using Zarn.UI.Stadium;

namespace Zarn.Shop.Details;

/// <summary>The sheet of an amount of money, adrenaline or card slots, with its price.</summary>
internal sealed class CurrencyDetailsPanel : OfferDetailsPanel
{
    private const float PictureHeight = 600, HeapWidth = 376;

    /// <param name="heap">The picture from the tile that was pressed, so that the heap has the same size.</param>
    public CurrencyDetailsPanel(ShopServices shop, ShopOffers item, Artwork heap) : base(shop, item, Picture(heap), Amount(item)) => LowestTop = 784;

    private static LitShelf Picture(Artwork heap)
    {
        const float top = PictureHeight - LitShelf.GoodsAboveFoot - HeapWidth * Heap.Foot / Heap.Width;
        return new LitShelf(null, 2, new Art(heap, HeapWidth) { Place = Place.TopCentre(top, HeapWidth) }, PictureHeight);
    }

    private static Row Amount(ShopOffers item)
    {
        Row row = new()
        {
            Padding = new Insets(ListRow.SideMargin, 0),
            Gap = 24,
            Across = Align.End,
            Children =
            [
                new BigNumber(NumberLocalizationHelper.FormatNumber(item.Offer.GetQuantityCurrency())),
                new LocalizedText(CurrencyTypeMap.Currencies[CurrencyTypeMap.GetCurrencyTypeFromOffer(item.Offer)].Unit, TextStyle.Lead) { Grow = 1 },
            ],
        };
        if (MoneyTiles.GetMark(item.Offer) is { IsNullOrEmpty: false } mark)
            row.Children.Add(new Tag(mark, TagKind.Lit));
        return row;
    }
}
