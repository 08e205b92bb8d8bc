using Zarn.SportsData;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>So many packs in a bundle.</summary>
public sealed record BundlePack(StoreOffer Offer, int Quantity);

/// <summary>Looks into offers: what comes of the packs and boxes in them.</summary>
public static class SecondaryStoreHelper
{
    /// <summary>The packs in a bundle, for the teams that the player has picked.</summary>
    public static IReadOnlyList<BundlePack> GetTeamPacksForOffer(this ISecondaryStoreManager store, IEnumerable<StoreOfferItem> items, IReadOnlyCollection<TeamId> teamFilter) =>
        [.. items.Where(item => item.IsGainedClaimableToken)
            .SelectMany(token => store.GetOffersFromTokenWithTeam(token, teamFilter).Select(offer => new BundlePack(offer, token.Quantity)))];

    /// <summary>What a token can be exchanged for, narrowed to offers for all these teams.</summary>
    public static IEnumerable<StoreOffer> GetOffersFromTokenWithTeam(this ISecondaryStoreManager store, StoreOfferItem token, IReadOnlyCollection<TeamId> teamFilter) =>
        token.Type == EZarnItemType.Token ? store.GetLinkedOffersByToken(token.Id).Where(offer => teamFilter.All(offer.Teams.Contains)) : [];

    /// <summary>The offer that exchanges a token: the one for this game where there are several, else that for the next one.</summary>
    public static StoreOffer? GetExchange(this ISecondaryStoreManager store, Guid tokenId, IReadOnlyList<TeamId> game)
    {
        StoreOffer[] open = [.. store.GetLinkedOffersByToken(tokenId).Where(offer => offer.IsAvailable())];
        return Array.Find(open, offer => game.Count > 0 && game.All(offer.Teams.Contains))
            // A game that has begun is played out for an hour more, but nobody would choose it.
            ?? open.OrderByDescending(offer => offer.IsVisible()).ThenBy(offer => offer.EndDate).FirstOrDefault();
    }
}
