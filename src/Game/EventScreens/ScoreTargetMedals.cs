using Zarn.UI.Football;

namespace Zarn.EventScreens;

/// <summary>Says which medal a score target gives.</summary>
internal static class ScoreTargetMedals
{
    /// <summary>Absent for a rank that this version doesn't know.</summary>
    public static MedalMetal? GetMetal(this ScoreTargetRank rank) => rank switch
    {
        ScoreTargetRank.Bronze => MedalMetal.Bronze,
        ScoreTargetRank.Silver => MedalMetal.Silver,
        ScoreTargetRank.Gold => MedalMetal.Gold,
        _ => null,
    };
}
