using Zarn.SportsData;
using Zarn.Store.Catalog;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>A pack in a bundle, and how many there are of it.</summary>
public sealed record BundlePack(StoreOffer Offer, int Quantity);

/// <summary>Finds the packs that the tokens in an offer stand for.</summary>
public static class SecondaryStoreHelper
{
    /// <summary>The packs in a bundle, for the teams that the player has picked.</summary>
    public static IReadOnlyList<BundlePack> GetTeamPacksForOffer(this ISecondaryStoreManager store, IEnumerable<StoreOfferItem> items, IReadOnlyCollection<TeamId> teamFilter) =>
        [.. items.Where(item => item.IsGainedClaimableToken)
            .SelectMany(token => store.GetOffersFromTokenWithTeam(token, teamFilter).Select(offer => new BundlePack(offer, token.Quantity)))];

    /// <summary>The offers that exchange a token and are for all these teams.</summary>
    public static IEnumerable<StoreOffer> GetOffersFromTokenWithTeam(this ISecondaryStoreManager store, StoreOfferItem token, IReadOnlyCollection<TeamId> teamFilter) =>
        token.Type == EZarnItemType.Token ? store.GetLinkedOffersByToken(token.Id).Where(offer => teamFilter.All(offer.Teams.Contains)) : [];

    /// <summary>The offer that exchanges a token: the one for this game if there is one, else that for the next game.</summary>
    public static StoreOffer? GetExchange(this ISecondaryStoreManager store, Guid tokenId, IReadOnlyList<TeamId> game)
    {
        StoreOffer[] open = [.. store.GetLinkedOffersByToken(tokenId).Where(offer => offer.IsAvailable())];
        return Array.Find(open, offer => game.Count > 0 && game.All(offer.Teams.Contains))
            // The offer of a game that has begun stays open for another hour, but nobody would choose it.
            ?? open.OrderByDescending(offer => offer.IsVisible()).ThenBy(offer => offer.EndDate).FirstOrDefault();
    }
}
