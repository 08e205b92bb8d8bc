using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Ftue.Camp;

/// <summary>Knows which lessons the player has finished, from the rewards that he has taken.</summary>
internal sealed class TrainingCamp(FTUERewardsManager rewards, IReadOnlyList<Drill> drills)
{
    /// <summary>The first lesson whose reward can still be had.</summary>
    public Drill? GetNext() => drills.FirstOrDefault(IsOpen);

    /// <summary>The first such lesson among these, in their order.</summary>
    public Drill? GetNext(params IEnumerable<TutorialType> among) => among.SelectMany(kind => drills.Where(drill => drill.Kind == kind)).FirstOrDefault(IsOpen);

    /// <summary>Whether a lesson is done. Until the player's rewards are known, none is.</summary>
    public DrillState GetState(Drill drill) =>
        rewards.GetTrainingCampReward(drill.Kind.GetTrainingCampIndex()) == FirstReward.Taken ? DrillState.Done : drill == (GetNext() ?? drills[0]) ? DrillState.Next : DrillState.Later;

    /// <summary>The reward of a lesson; null while unknown.</summary>
    public StoreOffer? GetReward(Drill drill) => rewards.GetTrainingCampFTUEOffer(drill.Kind.GetTrainingCampIndex());

    private bool IsOpen(Drill drill) => rewards.IsTrainingCampFTUEOfferApplicable(drill.Kind.GetTrainingCampIndex());
}
