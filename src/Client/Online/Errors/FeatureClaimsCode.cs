namespace Zarn.Online.Errors;

/// <summary>What failed with claims.</summary>
public enum FeatureClaimsCode
{
    Generic = 0,
    ClaimsNotInList = 1,
    Accept = 2,
    Fetch = 3,
    GetRewards = 4,
}
