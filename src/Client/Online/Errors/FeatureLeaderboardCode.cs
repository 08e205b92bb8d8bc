/*
 * Gives ranking failures their step, kept apart from the reasons in PlatformLeaderboardCode, such
 * as UnknownEvent.
 */
namespace Zarn.Online.Errors;

/// <summary>What failed with event rankings.</summary>
public enum FeatureLeaderboardCode
{
    Generic = 0,
    FetchOwnLeaderboardData = 1,
    FetchLeaderboardData = 2,
    FetchLiveLeaderboardData = 3,
    LiveLeaderboardNotLoaded = 4,
    LeaderboardNotLoaded = 5,
}
