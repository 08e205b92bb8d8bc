using Zarn.Core;
using Zarn.SportsData;

namespace Zarn.Store;

/// <summary>So many packs in a bundle.</summary>
public sealed record BundlePack(StoreOffer Offer, int Quantity);

/// <summary>Looks into offers: what comes of the packs, boxes and draws in them.</summary>
public static class SecondaryStoreHelper
{
    /// <summary>The packs in a bundle, for the teams that the player has picked.</summary>
    public static IReadOnlyList<BundlePack> GetTeamPacksForOffer(this ISecondaryStoreManager store, IEnumerable<StoreOfferItem> items, IReadOnlyCollection<TeamId> teamFilter) =>
        [.. items.Where(item => item.IsGainedClaimableToken)
            .SelectMany(token => store.GetOffersFromTokenWithTeam(token, teamFilter).Select(offer => new BundlePack(offer, token.Quantity)))];

    /// <summary>What a token can be exchanged for, narrowed to offers for all these teams.</summary>
    public static IEnumerable<StoreOffer> GetOffersFromTokenWithTeam(this ISecondaryStoreManager store, StoreOfferItem token, IReadOnlyCollection<TeamId> teamFilter) =>
        token.Type == EZarnItemType.Token ? store.GetLinkedOffersByToken(token.Id).Where(offer => teamFilter.All(offer.Teams.Contains)) : [];

    /// <summary>Everything that the draws of an offer may bring.</summary>
    public static IEnumerable<ExtractedCatalogItem> GetAllPossibleItems(this CatalogManager catalog, StoreOffer offer) =>
        offer.DynamicItems.SelectMany(draw => draw.PossibleItems).SelectMany(item => catalog.SearchItems(item.Tags));

    /// <summary>The offers to which the tokens of an offer lead, those that it may draw included.</summary>
    public static IReadOnlyList<StoreOffer> GetLinkedOffers(this ISecondaryStoreManager store, CatalogManager catalog, StoreOffer offer)
    {
        List<StoreOffer> linked = [];
        foreach (Guid token in GetTokens(catalog, offer))
        {
            if (store.GetLinkedOffersByToken(token) is [{ } next, ..])
                linked.Add(next);
            else
                Logger.WarningAll(LogCategory.Store, "Could not find an offer for the token {0}", token);
        }
        return linked;
    }

    public static bool HasLinkedOffers(this CatalogManager catalog, StoreOffer offer) => GetTokens(catalog, offer).Any();

    private static IEnumerable<Guid> GetTokens(CatalogManager catalog, StoreOffer offer) =>
        offer.Items.Where(item => item is { Type: EZarnItemType.Token, Quantity: > 0 }).Select(item => item.Id)
            .Concat(catalog.GetAllPossibleItems(offer).Where(item => item.Type == EZarnItemType.Token).Select(item => item.Id));
}
