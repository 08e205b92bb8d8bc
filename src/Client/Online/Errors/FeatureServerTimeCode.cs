namespace Zarn.Online.Errors;

/// <summary>What failed with the league's clock.</summary>
public enum FeatureServerTimeCode
{
    Generic = 0,
    Fetch = 1,
}
