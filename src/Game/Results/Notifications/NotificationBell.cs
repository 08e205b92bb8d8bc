namespace Zarn.Results.Notifications;

/// <summary>The bell in the header: it shows the number of unread notices, and opens the list.</summary>
public sealed class NotificationBell : Behaviour
{
    /// <summary>Add it to a header.</summary>
    public NotificationBell(Bell notifications)
    {
        Notifications = notifications;
        Follow(notifications, Show);
    }

    public Bell Notifications { get; }

    private BalanceHeader Header => (BalanceHeader)Owner;

    protected override void OnCreated() => Header.BellPressed += () => NotificationPanelUI.Open(Notifications, Header);

    private void Show(IReadOnlyList<Notification> notifications) =>
        (Header.HasNotifications, Header.News) = (notifications.Count > 0, notifications.Count(one => !Notifications.IsRead(one)));
}
