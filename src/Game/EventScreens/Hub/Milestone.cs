using Zarn.Events;
using Zarn.Online.Parameters;
using Zarn.Store.Offers;

namespace Zarn.EventScreens.Hub;

/// <summary>Something for which a new player gets a pack when they do it for the first time.</summary>
/// <param name="TrainingCampId">The pack's number among the training camp's rewards.</param>
/// <param name="IsReached">Whether the player has done it.</param>
/// <param name="Offer">The text that asks the player to do it.</param>
/// <param name="Reward">The text when it is done and the pack can be taken.</param>
internal sealed record Milestone(int TrainingCampId, Predicate<FirstSteps> IsReached, TextData Offer, TextData Reward)
{
    public static Milestone FirstLineupRegistered { get; } =
        new(6, static steps => steps.LineupsRegistered > 0, Texts.FtueIncentiveLineupPack, Texts.FtueIncentiveLineupPackClaim);

    public static Milestone FirstLiveEventCompleted { get; } =
        new(7, static steps => steps.EventsCompleted > 0, Texts.FtueIncentiveEventPack, Texts.FtueIncentiveEventPackClaim);

    /// <summary>The offer of its pack, until the player has that; null also while it isn't known what they have done.</summary>
    public StoreOffer? FindPack(EventScreenServices services) =>
        services.FirstSteps.Value.AreKnown && services.Switches.GetFeatureSwitch(FeatureSwitch.FtueIncentiveBanners) && services.FirstRewards.IsTrainingCampFTUEOfferApplicable(TrainingCampId)
            ? services.FirstRewards.GetTrainingCampFTUEOffer(TrainingCampId)
            : null;

    /// <summary>Whether the player can take the pack now.</summary>
    public bool IsToTake(EventScreenServices services) =>
        IsReached(services.FirstSteps.Value) && FindPack(services) is { } pack && !services.Store.OnTheirWay.Value.Contains(pack.Id);
}
