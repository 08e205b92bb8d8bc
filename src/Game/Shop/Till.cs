using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop;

/// <summary>Buys things in the shop, one at a time, and plays the sound of a purchase.</summary>
internal static class Till
{
    /// <summary>Pays with coins or diamonds, or takes a free offer. True when the player has it.</summary>
    public static async Task<bool> Buy(this ShopServices shop, ShopOffers item, CurrencyType currency)
    {
        if (!item.IsFree && item.GetOffer(currency) is null)
            return false;
        StoreOffer offer = item.GetOffer(currency) ?? item.Offer;
        // While the inventory isn't known, the league decides whether the player has enough.
        if (shop.Store.InventoryReceived && !offer.CanAfford(currency, shop.Store.PlayerCurrencies.Value))
        {
            ErrorPopup.Refuse(Texts.Not_Enough_Currency);
            return false;
        }
        OnlineAsyncResult<InventoryChange> bought = await shop.Purchases.ApplyOffers(shop.Store, new StoreOfferBuyRequest(offer) { Game = item.Game });
        if (bought.End is { } end)
            bought = await end;
        if (bought.Failed)
            return false;
        if (!item.IsFree)
            Play(GetSound(item));
        if (offer.Items is [{ } first, ..])
            TrackingEvents.OnIAPSecondaryStorePurchase($"{offer.Id}", first.Quantity, $"{currency}", offer.GetCost(currency));
        return true;
    }

    /// <summary>Pays with money. True when the player has it.</summary>
    public static async Task<bool> BuyForMoney(this ShopServices shop, ShopOffers item)
    {
        if (item.Product is not { } product)
            return false;
        OnlineAsyncResult<InventoryChange> bought = await shop.Purchases.BuyProduct(shop.Products, product.PrimaryStorePack.ProductId, item.Game);
        if (bought.End is { } end)
            bought = await end;
        if (bought.Failed)
            return false;
        Play(GetSound(item));
        return true;
    }

    private static string GetSound(ShopOffers item) => item.Type switch
    {
        // These sounds are only about paying: the goods have their own when they are shown.
        ShopOfferType.Currency => Sfx.Spend,
        ShopOfferType.Pack when !item.Offer.HasTag(OfferTag.Bundle) => item.Offer.Strength switch { 3 => Sfx.BuyGold, 2 => Sfx.BuySilver, _ => Sfx.BuyBronze },
        _ => Sfx.BuyBundle,
    };

    /// <summary>Plays a sound on the overlay, because the sheet of the purchase may be closed already.</summary>
    private static void Play(string sound) => OverlayHost.Current.PlaySfx(sound);
}
