/*
 * Makes one notice in the bell while the published progression says that there are tiers to bank.
 * Its button opens the claim and ends only when the rewards have been shown.
 */
using Zarn.Results.Claims;

namespace Zarn.Results.Notifications;

/// <summary>The notice about untaken rewards of a manager level.</summary>
public sealed class ManagerRankingNotificationHandler(ClaimServices services) : NotificationHandlerBase(services.Levels.Progression)
{
    /// <summary>Shows the notice even without rewards, for developers.</summary>
    public bool ForceNotificationOverride { get; set; }

    /// <summary>
    /// The level is part of the key, so a notice read at level 5 doesn't count as read at level 6.
    /// </summary>
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        // Without a known progression there is no notice, even with the override.
        if (services.Levels.Progression.Value is { CurrentLevel: var level } reached && (reached.HaveTiersToBank || ForceNotificationOverride))
            yield return new Notification(("level", level), Texts.Notification_ManagerLevelType, Texts.Notification_ManagerLevelTitle(level), () => NotificationIcon.OfLevel(level))
            {
                DebugText = $"Manager level {level} reached, rewards are available!",
                Actions = [new NotificationAction(Texts.Button_Claim, Claim) { LeadsBack = true }],
            };
    }

    private async Task Claim()
    {
        await ManagerLevelUpClaimNotification.Open(services);
        await services.Rewards.WaitUntilFinishedDisplayingRewards();
    }
}
