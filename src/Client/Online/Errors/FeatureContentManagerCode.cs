namespace Zarn.Online.Errors;

/// <summary>What failed with athlete news, statuses and projections.</summary>
public enum FeatureContentManagerCode
{
    GenericError = 0,
    GenericSuccess = 1,
    FetchPlayerStatus = 2,
    FetchPlayerProjection = 3,
    FetchPlayerProjectionRank = 4,
    FetchPlayerNews = 5,
    FetchPlayerNewsIndex = 6,
}
