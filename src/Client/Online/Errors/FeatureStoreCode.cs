namespace Zarn.Online.Errors;

/// <summary>What failed in the store or the catalog.</summary>
public enum FeatureStoreCode
{
    Generic = 0,
    FreeAgentMissingCatalog = 1,
    ApplyOffer = 2,
    FetchCompressedItems = 3,
    FetchCompressedOffers = 4,
    FetchOffers = 5,
}
