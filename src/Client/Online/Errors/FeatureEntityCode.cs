namespace Zarn.Online.Errors;

/// <summary>What failed with published content.</summary>
public enum FeatureEntityCode
{
    Generic = 0,
    FetchSpaceEntity = 1,
    FetchExtended = 2,
}
