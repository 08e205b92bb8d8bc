namespace Zarn.Online.Errors;

/// <summary>What failed with advertisements.</summary>
public enum FeatureAdsCode
{
    Generic = 0,
    Initialize = 1,
    Reward = 2,
    Show = 3,
}
