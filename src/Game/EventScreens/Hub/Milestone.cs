using Zarn.Storage;

namespace Zarn.EventScreens.Hub;

/// <summary>Something that a new player does for the first time, and gets a pack for.</summary>
/// <param name="Name">Under which this machine remembers it.</param>
/// <param name="TrainingCampId">The pack's number among the rewards of the training camp.</param>
/// <param name="Offer">Says what to do.</param>
/// <param name="Reward">Says that it is done.</param>
internal sealed record Milestone(string Name, int TrainingCampId, TextData Offer, TextData Reward)
{
    /// <summary>The events service notes it.</summary>
    public static Milestone FirstLineupRegistered { get; } = new("FirstLineupRegistered", 6, Texts.FtueIncentiveLineupPack, Texts.FtueIncentiveLineupPackClaim);

    public static Milestone FirstLiveEventCompleted { get; } = new("FirstLiveEventCompleted", 7, Texts.FtueIncentiveEventPack, Texts.FtueIncentiveEventPackClaim);

    public bool IsReached => LiteLocalStorageManager.GetProfileSpaceLocalData<bool>(Name);

    public void Reach()
    {
        if (!IsReached)
            LiteLocalStorageManager.SaveProfileSpaceLocalData(Name, true);
    }
}
