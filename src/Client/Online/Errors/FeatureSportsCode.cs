namespace Zarn.Online.Errors;

/// <summary>What failed with the season schedule and game statuses.</summary>
public enum FeatureSportsCode
{
    Generic = 0,
    FetchScheduling = 1,
    FetchSchedulingExtended = 2,
    FetchGameStatus = 3,
    NoActiveSchedule = 4,
}
