using Zarn.Store;
using Zarn.Store.Offers;

namespace Zarn.Ftue.Camp;

/// <summary>How far the player has come with the lessons: their rewards tell.</summary>
internal sealed class TrainingCamp(FTUERewardsManager rewards, IReadOnlyList<Drill> drills)
{
    /// <summary>The first one whose reward can still be had.</summary>
    public Drill? GetNext() => drills.FirstOrDefault(IsOpen);

    /// <summary>The same among some, in their order.</summary>
    public Drill? GetNext(params IEnumerable<TutorialType> among) => among.SelectMany(kind => drills.Where(drill => drill.Kind == kind)).FirstOrDefault(IsOpen);

    /// <summary>As long as nobody knows what the player has had, none of them counts as done.</summary>
    public DrillState GetState(Drill drill) =>
        rewards.GetTrainingCampReward(drill.Kind.GetTrainingCampIndex()) == FirstReward.Taken ? DrillState.Done : drill == (GetNext() ?? drills[0]) ? DrillState.Next : DrillState.Later;

    /// <summary>What it pays; absent while nobody has said.</summary>
    public StoreOffer? GetReward(Drill drill) => rewards.GetTrainingCampFTUEOffer(drill.Kind.GetTrainingCampIndex());

    private bool IsOpen(Drill drill) => rewards.IsTrainingCampFTUEOfferApplicable(drill.Kind.GetTrainingCampIndex());
}
