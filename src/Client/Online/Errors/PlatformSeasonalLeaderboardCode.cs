namespace Zarn.Online.Errors;

/// <summary>Why the season's ranking is not there.</summary>
public enum PlatformSeasonalLeaderboardCode
{
    Generic = 0,
    StandingNull = 1,
    FSDisable = 2,
}
