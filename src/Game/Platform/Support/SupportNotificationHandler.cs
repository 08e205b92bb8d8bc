/*
 * Turns the number of unread answers into at most one notification: none at 0, and at 3 a single
 * one whose title is made with 3. Following it calls OpenFAQ, which sets the number back to 0, so
 * the next query yields nothing.
 */
using Material.Icons;
using Zarn.Results.Notifications;

namespace Zarn.Platform.Support;

/// <summary>The notice in the bell about unread answers of the support desk.</summary>
public sealed class SupportNotificationHandler(SupportManager support) : NotificationHandlerBase(support.Answers)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (support.Answers.Value is { Unread: > 0 and var unread } answers)
            yield return new Notification(answers, Texts.Notification_SupportType, Texts.Notification_SupportTitle(unread), static () => new NotificationIcon(MaterialIconKind.Lifebuoy))
            {
                DebugText = $"Helpshift {unread} unread messages!",
                LeadsTo = support.OpenFAQ,
                LeadsOut = true,
            };
    }
}
