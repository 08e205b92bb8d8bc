using Zarn.EventScreens;
using Zarn.Store;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Ftue;

/// <summary>What the rewards of newcomers are.</summary>
internal static class FtuePrizes
{
    /// <summary>All that the player gets, without the token that says he has had it.</summary>
    public static IReadOnlyList<Prize> PrizesOf(this EventScreenServices services, StoreOffer offer) => services.FindPrizes(
        offer.Items.Where(static item => item.Quantity > 0 && item.Type != EZarnItemType.FTUERewardsToken).Select(static item => new SecondaryStoreItem { ItemId = item.Id, Quantity = item.Quantity }));
}
