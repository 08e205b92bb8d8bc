namespace Zarn.Online.Errors;

/// <summary>What failed with players' statistics.</summary>
public enum FeatureStatsCode
{
    Generic = 0,
    FetchStatsProfiles = 1,
    Parsing = 2,
}
