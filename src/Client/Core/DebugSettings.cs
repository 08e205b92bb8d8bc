namespace Zarn.Core;

/// <summary>Switches with which developers try out the game. They can't be turned yet.</summary>
public static class DebugSettings
{
    /// <summary>Whether rewards are really taken, and not only shown.</summary>
    public static bool ActuallyClaimRewards => true;
}
