namespace Zarn.Online.Errors;

/// <summary>What failed with sanctions.</summary>
public enum FeatureSanctionCode
{
    Generic = 0,
    Fetch = 1,
}
