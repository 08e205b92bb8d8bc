namespace Zarn.Online.Errors;

/// <summary>What failed with the community feed.</summary>
public enum FeatureCommunityCode
{
    ServerHandler = 0,
    FetchNews = 1,
    FetchTags = 2,
    FetchConfigs = 3,
}
