namespace Zarn.Online.Errors;

/// <summary>Why a ranking could not be asked for.</summary>
public enum PlatformLeaderboardCode
{
    Generic = 0,
    UnknownEvent = 1,
}
