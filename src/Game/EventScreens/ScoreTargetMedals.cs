using Zarn.UI.Football;

namespace Zarn.EventScreens;

/// <summary>Finds the medal for a score target.</summary>
internal static class ScoreTargetMedals
{
    /// <summary>The metal of the medal; null for a rank that this version doesn't know.</summary>
    public static MedalMetal? GetMetal(this ScoreTargetRank rank) => rank switch
    {
        ScoreTargetRank.Bronze => MedalMetal.Bronze,
        ScoreTargetRank.Silver => MedalMetal.Silver,
        ScoreTargetRank.Gold => MedalMetal.Gold,
        _ => null,
    };
}
