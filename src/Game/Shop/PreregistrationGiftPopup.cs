using Zarn.Online.Parameters;
using Zarn.Shop.Panels;
using Zarn.Storage;
using Zarn.Store;
using Zarn.Store.Offers;
using Zarn.Store.Packs;
using Zarn.UI.Overlays;
using Zarn.UI.Packs;
using Zarn.UI.Stadium;

namespace Zarn.Shop;

/// <summary>Tells the player once of the gift that waits for them. Whoever doesn't take it finds it in the shop.</summary>
public sealed class PreregistrationGiftPopup : GenericModalPopup
{
    /// <summary>Where it is written down that it was seen.</summary>
    internal const string CountKey = "popup_count_PreRegistrationGift";

    private const float BannerWidth = 920, BannerHeight = 560, ShelfWidth = 1080, ShelfHeight = BannerHeight * ShelfWidth / BannerWidth, PackWidth = 336, PackTop = 88;

    private readonly ShopServices _shop;
    private readonly StoreOffer _gift;

    private PreregistrationGiftPopup(ShopServices shop, StoreOffer gift) : base(Texts.Shop_GiftForYou, PreregistrationGift.FindPack(shop, gift)?.GetPackName() ?? default)
    {
        (_shop, _gift) = (shop, gift);
        if (PreregistrationGift.FindPack(shop, gift) is { } pack)
            Banner = new Element { Place = Place.TopCentre(0, BannerWidth, BannerHeight), Children = [MakeShelf(pack)] };
        AddConfirmAction(Texts.Button_Claim, () => Forget(Claim()), closeAutomatically: false);
        AddCancelAction(Texts.Button_Later, Answered);
    }

    /// <summary>Shows it to whoever has a gift and doesn't know.</summary>
    public static bool TryOpen(ShopServices shop, Element owner)
    {
        if (!shop.Switches.GetFeatureSwitch(FeatureSwitch.OfflinePopups) || LiteLocalStorageManager.GetInt(CountKey) > 0 || PreregistrationGift.Find(shop.Store) is not { } gift)
            return false;
        new PreregistrationGiftPopup(shop, gift).Open(owner);
        return true;
    }

    /// <summary>As on a sheet, only smaller.</summary>
    private static LitShelf MakeShelf(StoreOffer pack) => new(null, 2, new Pack(pack.GetLook(), PackWidth) { Place = Place.TopCentre(PackTop, PackWidth) }, ShelfHeight)
    {
        Place = Place.TopCentre(0, ShelfWidth, ShelfHeight),
        Scale = new(BannerWidth / ShelfWidth),
        Below = Palette.Default_2,
    };

    /// <summary>What went wrong is said over the popup, which stays for another try.</summary>
    private async Task Claim()
    {
        if (await _shop.Purchases.ApplyOffers(_shop.Store, new StoreOfferBuyRequest(_gift)) is { IsSuccess: true } or { End: not null })
        {
            Answered();
            Close();
        }
    }

    private static void Answered() => LiteLocalStorageManager.SaveInt(CountKey, 1);
}
