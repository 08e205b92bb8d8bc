using Zarn.Results.Claims;

namespace Zarn.Results.Notifications;

/// <summary>A manager level whose rewards wait.</summary>
public sealed class ManagerRankingNotificationHandler(ClaimServices services) : NotificationHandlerBase(services.Levels.Progression)
{
    /// <summary>Tells of the player's level in any case. For developers.</summary>
    public bool ForceNotificationOverride { get; set; }

    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (services.Levels.Progression.Value is { CurrentLevel: var level } reached && (reached.HaveTiersToBank || ForceNotificationOverride))
            yield return new Notification(("level", level), Texts.Notification_ManagerLevelType, Texts.Notification_ManagerLevelTitle(level), () => NotificationIcon.OfLevel(level))
            {
                Actions = [new NotificationAction(Texts.Button_Claim, () => ManagerLevelUpClaimNotification.Open(services))],
            };
    }
}
