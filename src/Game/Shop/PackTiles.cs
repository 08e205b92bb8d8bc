/*
 * Turns shop offers into tiles. Each offer gets the drawing of a box or a pack as its picture, and
 * all tiles pass through Finish, which adds the mark, the availability and the press that opens
 * the details.
 */
using Zarn.Shop.Details;
using Zarn.Store;
using Zarn.Store.Packs;
using Zarn.UI.Football;
using Zarn.UI.Packs;

namespace Zarn.Shop;

/// <summary>Makes the tiles of packs and boxes, which open their sheets.</summary>
internal static class PackTiles
{
    private const float PackWidth = 168, BoxWidth = 200;

    public static IEnumerable<Tile> Make(ShopServices shop, IEnumerable<ShopOffers> items) => items.Select(item => Make(shop, item));

    private static Tile Make(ShopServices shop, ShopOffers item)
    {
        BundleContents? contents = item.Offer.IsEventBundle ? BundleContents.Of(item.Offer, shop.Store) : null;
        // An event bundle without known contents, or whose contents have no drawing, falls back to
        // the tile with a pack, named by its strength.
        return contents is not null && BoxDrawings.Find(item.Offer, contents) is { } box
            ? Finish(shop, item, new Tile(new Art(box, BoxWidth), contents.GetName(item), ShopPrices.Make(item)))
            : MakeAround(shop, item, new Pack(item.Offer.GetLook(), PackWidth));
    }

    /// <summary>A tile around a picture that the caller provides.</summary>
    public static Tile MakeAround(ShopServices shop, ShopOffers item, Element picture) =>
        Finish(shop, item, new Tile(picture, item.Offer.GetStrengthName(), ShopPrices.Make(item)));

    private static Tile Finish(ShopServices shop, ShopOffers item, Tile tile)
    {
        tile.Flag = MoneyTiles.GetMark(item.Offer);
        tile.IsAvailable = item.Offer.IsAvailable();
        tile.Pressed += () => OfferDetails.Open(shop, item, tile);
        // For a daily offer this sets IsAvailable too, from the tokens, so it follows the value
        // set above.
        MoneyTiles.FollowWhetherTaken(tile, shop, item.Offer);
        return tile;
    }
}
