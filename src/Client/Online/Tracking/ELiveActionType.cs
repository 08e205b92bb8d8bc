namespace Zarn.Online.Tracking;

/// <summary>What a player can do to a line-up whose games run.</summary>
public enum ELiveActionType
{
    Modifier = 0,
    PlayerSwap = 1,
    CoachBooster = 2,
}
