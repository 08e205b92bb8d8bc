/*
 * Checks how notifications are read from JSON, by the manager that hands them to its listeners and
 * by the typed reader for club notices. Bad input must cost one message, not the ones after it.
 */
using Zarn.DevTools.Toolbox.Notices;
using Zarn.Game.Tests;
using Zarn.Online.Notifications;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class NoticeTests
{
    [Fact]
    public void An_unreadable_message_is_skipped_and_the_next_one_is_delivered()
    {
        RecordingLogger log = RecordingLogger.Start(LogCapacity.All);
        CustomNotificationManager manager = new();
        List<CustomNotification> told = [];
        manager.OnNewNotification += told.Add;

        manager.ProfileNotificationReceived(new NotificationMessage("profile", "no JSON"));
        // The data member is itself JSON text inside a string. Type 1 is read as Leaderboard.
        manager.ProfileNotificationReceived(new NotificationMessage("profile", """{"type":1,"data":"{}"}"""));

        Assert.Equal(ECustomNotificationType.Leaderboard, Assert.Single(told).Type);
        // Only the unreadable message leaves an entry.
        Assert.Single(log.Entries);
    }

    [Fact]
    public void Notices_about_club_members_are_read_in_any_letter_case()
    {
        Guid clan = Guid.NewGuid();
        // With $$ a hole needs double braces, so single ones stay JSON. The space between the last
        // braces keeps them from being taken for the end of a hole.
        GroupNotifications.GroupMemberUpdated? updated =
            PlayerNotification.Read<GroupNotifications.GroupMemberUpdated>($$"""{"content": {"groupId": "{{clan}}", "revision": -1, "addedAt": "2024-10-19T13:00:00Z", "more": 0} }""");
        Assert.Equal((clan, -1, 2024), (updated!.GroupId, updated.Revision, updated.AddedAt.Year));

        // The revision exceeds int.MaxValue (2,147,483,647), and the absent owner is read as
        // Guid.Empty.
        var look = PlayerNotification.Read<GroupNotifications.GroupUpdated<CustomNotification>>($$"""{"Content": {"GroupId": "{{clan}}", "Revision": 4000000000, "Obj": {"Data": "x"} } }""");
        Assert.Equal((clan, 4_000_000_000, "x", Guid.Empty), (look!.GroupId, look.Revision, look.Obj!.Data, look.OwnerId));
    }
}
