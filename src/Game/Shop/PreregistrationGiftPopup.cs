using Zarn.Shop.Panels;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;
using Zarn.UI.Stadium;

namespace Zarn.Shop;

/// <summary>Tells the player once of a gift. A player who doesn't take it here finds it in the shop.</summary>
public sealed class PreregistrationGiftPopup : GenericModalPopup
{
    private const float BannerWidth = 920, BannerHeight = 560, ShelfWidth = 1080, ShelfHeight = BannerHeight * ShelfWidth / BannerWidth, PackWidth = 336, PackTop = 88;

    private readonly ShopServices _shop;
    private readonly StoreOffer _gift;
    private readonly Action _answered;

    private PreregistrationGiftPopup(ShopServices shop, StoreOffer gift, Action answered) : base(Texts.Shop_GiftForYou, PreregistrationGift.FindPack(shop, gift)?.GetPackName() ?? default)
    {
        (_shop, _gift, _answered) = (shop, gift, answered);
        if (PreregistrationGift.FindPack(shop, gift) is not null)
            Banner = new Element { Place = Place.TopCentre(0, BannerWidth, BannerHeight), Children = [MakeShelf()] };
        AddConfirmAction(Texts.Button_Claim, () => Forget(Claim()), closeAutomatically: false);
        AddCancelAction(Texts.Button_Later, answered);
    }

    /// <summary>Opens the popup if there is a gift for the player.</summary>
    public static void TryOpen(ShopServices shop, Element owner, Action answered)
    {
        if (WaitingGift.Find(shop.Store) is { } gift)
            new PreregistrationGiftPopup(shop, gift, answered).Open(owner);
    }

    /// <summary>The shelf with the pack, smaller than on its sheet.</summary>
    private LitShelf MakeShelf() => new(null, 2, new GiftPack(_shop, _gift, PackWidth) { Place = Place.TopCentre(PackTop, PackWidth) }, ShelfHeight)
    {
        Place = Place.TopCentre(0, ShelfWidth, ShelfHeight),
        Scale = new(BannerWidth / ShelfWidth),
        Below = Palette.Default_2,
    };

    /// <summary>Takes the gift. After a failure the error covers the popup, which stays open for another try.</summary>
    private async Task Claim()
    {
        if (await _shop.Purchases.ApplyOffers(_shop.Store, PreregistrationGift.Ask(_shop, _gift)) is { IsSuccess: true } or { End: not null })
        {
            _answered();
            Close();
        }
    }
}
