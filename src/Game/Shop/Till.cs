using Zarn.Online;
using Zarn.Online.Tracking;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Shop;

/// <summary>Sells what is in the shop, one thing at a time, and hears its own purchase to the end.</summary>
internal static class Till
{
    /// <summary>Pays with coins or diamonds, or takes what is free. True once the player has it.</summary>
    public static async Task<bool> Buy(this ShopServices shop, ShopOffers item, CurrencyType currency)
    {
        if (!item.IsFree && item.GetOffer(currency) is null)
            return false;
        StoreOffer offer = item.GetOffer(currency) ?? item.Offer;
        // What isn't known the league decides.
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

    /// <summary>Pays with money. True once the player has it.</summary>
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
        // What comes of it is heard when it is shown.
        ShopOfferType.Currency => Sfx.Spend,
        ShopOfferType.Pack => item.Offer.Strength switch { 3 => Sfx.BuyGold, 2 => Sfx.BuySilver, _ => Sfx.BuyBronze },
        _ => Sfx.BuyBundle,
    };

    /// <summary>The sheet it was bought from may be gone by then.</summary>
    private static void Play(string sound) => OverlayHost.Current.PlaySfx(sound);
}
