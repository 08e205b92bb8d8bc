namespace Zarn.Online.Errors;

/// <summary>What failed with first-time rewards.</summary>
public enum FeatureFTUECode
{
    Generic = 0,
    GetRewardTokens = 1,
}
