namespace Zarn.Online.Errors;

/// <summary>What failed with the points of a line-up.</summary>
public enum FeatureDeckScoreCode
{
    Generic = 0,
    FetchOwnDeckScore = 1,
    FetchOtherDeckScore = 2,
    FetchOwnLiveDeckScore = 3,
    FetchProfileLiveDeckScore = 4,
}
