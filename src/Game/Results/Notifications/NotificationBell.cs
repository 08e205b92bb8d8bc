namespace Zarn.Results.Notifications;

/// <summary>Lets the bell in the header say how much is new, and open the list.</summary>
public sealed class NotificationBell : Behaviour
{
    private readonly NotificationManager _notifications;

    /// <summary>To be added to a header.</summary>
    public NotificationBell(NotificationManager notifications)
    {
        _notifications = notifications;
        Follow(notifications, Show);
    }

    private BalanceHeader Header => (BalanceHeader)Owner;

    protected override void OnCreated() => Header.BellPressed += () => NotificationPanelUI.Open(_notifications, Header);

    private void Show(IReadOnlyList<Notification> notifications) =>
        (Header.HasNotifications, Header.News) = (notifications.Count > 0, notifications.Count(one => !_notifications.IsRead(one)));
}
