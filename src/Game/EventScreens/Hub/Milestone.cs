using Zarn.Events;

namespace Zarn.EventScreens.Hub;

/// <summary>Something that a new player does for the first time, and gets a pack for.</summary>
/// <param name="TrainingCampId">The pack's number among the rewards of the training camp.</param>
/// <param name="IsReached">Whether it is done.</param>
/// <param name="Offer">Says what to do.</param>
/// <param name="Reward">Says that it is done.</param>
internal sealed record Milestone(int TrainingCampId, Predicate<FirstSteps> IsReached, TextData Offer, TextData Reward)
{
    public static Milestone FirstLineupRegistered { get; } =
        new(6, static steps => steps.LineupsRegistered > 0, Texts.FtueIncentiveLineupPack, Texts.FtueIncentiveLineupPackClaim);

    public static Milestone FirstLiveEventCompleted { get; } =
        new(7, static steps => steps.EventsCompleted > 0, Texts.FtueIncentiveEventPack, Texts.FtueIncentiveEventPackClaim);
}
