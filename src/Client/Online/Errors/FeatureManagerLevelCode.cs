namespace Zarn.Online.Errors;

/// <summary>What failed with the manager level.</summary>
public enum FeatureManagerLevelCode
{
    Generic = 0,
    FetchSeasonProgression = 1,
    FetchSeasonInfo = 2,
    FetchSeasonInfoEmptyResult = 3,
    BankTier = 4,
    GetRewards = 5,
}
