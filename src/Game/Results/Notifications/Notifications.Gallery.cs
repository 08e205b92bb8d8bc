/*
 * Supplies the gallery with headers whose list of notices is open. Each picture feeds fixed
 * notices through Examples into a Bell, attaches a NotificationBell to a header with example
 * currencies, and then lets Open press the bell. The actions finish at once without doing
 * anything.
 */
using Material.Icons;
using Zarn.Gallery;
using Zarn.Store;
using Zarn.Store.Currencies;

namespace Zarn.Results.Notifications;

internal sealed class NotificationPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("notifications", () => Header(new Examples(Of("week"), Of("level", Take), Of("club", Decline, Join), Of("chest")))) { Then = Open, AlsoLight = true },
        new("notifications-wide", () => Header(new Examples(Of("week"), Of("level", Take)))) { Then = Open, Size = new(1440, 1920) },
        new("notifications-many", () => Header(new Examples([.. Enumerable.Range(0, 14).Select(static number => Of($"{number}", Take))]))) { Then = Open },
    ];

    private static NotificationAction Take => new(Texts.Button_Claim, static () => Task.CompletedTask);

    /// <summary>
    /// As a way out it gets a quiet button, and the list passes over it when it picks the one
    /// orange button.
    /// </summary>
    private static NotificationAction Decline => new(Texts.Button_Decline, static () => Task.CompletedTask, IsWayOut: true);

    private static NotificationAction Join => new(Texts.Button_Join, static () => Task.CompletedTask);

    private static void Nowhere()
    {
    }

    /// <summary>
    /// A notice without actions gets a target, so its row can be pressed; one with actions has only
    /// its buttons. The key "level" also selects the number picture.
    /// </summary>
    private static Notification Of(string key, params IReadOnlyList<NotificationAction> actions) => new(
        key, Texts.Notification_ManagerLevelType, Texts.Notification_EventsToClaim(2), () => key == "level" ? NotificationIcon.OfLevel(15) : new NotificationIcon(MaterialIconKind.Gift))
    {
        LeadsTo = actions.Count == 0 ? Nowhere : null,
        Actions = actions,
    };

    private static CurrencyDisplay Header(Examples examples)
    {
        Purse purse = new();
        purse.Give(StoreExamples.Currencies);
        CurrencyDisplay header = new(purse, new Signposts());
        Bell notifications = new(Guid.Empty, examples);
        // Leaves the first three unread, to show rows with and without the dot: of 14 notices 11
        // are read, of two none.
        notifications.MarkAsRead(notifications.Value.Skip(3));
        header.Add(new NotificationBell(notifications));
        return header;
    }

    /// <summary>
    /// Relies on the bell being the last icon button found in the header, and on its having a press
    /// handler.
    /// </summary>
    private static void Open(Stage stage, Element header) => header.FindAll<IconButton>().Last().Press!();

    private sealed class Examples(params IReadOnlyList<Notification> all) : NotificationHandlerBase
    {
        public override IEnumerable<Notification> GetAssociatedNotifications() => all;
    }
}
