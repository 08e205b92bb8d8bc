using Zarn.Events;
using Zarn.Store;
using Zarn.UI;
using Zarn.UI.Packs;

namespace Zarn.EventScreens;

/// <summary>Shows what can be won.</summary>
internal static class PrizeRewards
{
    private const float PackWidth = 75;

    /// <summary>Each thing once, with all that there is of it. A pack can be pressed where somebody wants to know.</summary>
    public static Rewards Show(IEnumerable<Prize> prizes, Action<StoreOffer>? packPressed = null) => new(prizes.Select(prize => Make(prize, packPressed)));

    /// <summary>The items of several rewards together.</summary>
    public static IEnumerable<SecondaryStoreItem> Sum(IEnumerable<SecondaryStoreItem> items) =>
        items.GroupBy(static item => item.ItemId).Select(static same => same.First() with { Quantity = same.Sum(static item => item.Quantity) });

    private static Reward Make(Prize prize, Action<StoreOffer>? packPressed)
    {
        if (prize is CurrencyPrize money)
            return new Reward(CurrencyTypeMap.Currencies[money.Currency], money.Quantity);
        StoreOffer offer = ((PackPrize)prize).Pack;
        Pack pack = new(offer.GetLook(), PackWidth);
        return new Reward(packPressed is null ? pack : new PictureButton(pack, radius: 8) { Press = () => packPressed(offer) }, prize.Quantity);
    }
}
