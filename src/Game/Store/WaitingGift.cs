using Zarn.SportsData;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>A pack that newcomers get for nothing. It waits until they take it.</summary>
public static class WaitingGift
{
    private static readonly Guid _token = new("867532f7-4028-4931-8cf3-cdf53ab90ace");

    /// <summary>The offer for which the player's token is exchanged; null for players without a gift.</summary>
    public static StoreOffer? Find(ISecondaryStoreManager store) =>
        store.GetTokenDetails(_token) is { Quantity: > 0 } && store.GetLinkedOffersByToken(_token) is [var gift, ..] ? gift : null;

    /// <summary>The pack in the gift; null if it isn't a pack.</summary>
    /// <param name="store">Knows the packs.</param>
    /// <param name="gift">The gift.</param>
    /// <param name="game">The teams whose cards it shall hold.</param>
    public static StoreOffer? FindPack(ISecondaryStoreManager store, StoreOffer gift, IReadOnlyList<TeamId> game) =>
        gift.Items.FirstOrDefault(static item => item.IsGainedClaimableToken) is { } pack ? store.GetExchange(pack.Id, game) : null;
}
