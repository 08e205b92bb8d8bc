namespace Zarn.Online.Errors;

/// <summary>What failed with the season's ranking.</summary>
public enum FeatureSeasonalLeaderboardCode
{
    Generic = 0,
    FetchFail = 1,
}
