namespace Zarn.Results.Notifications;

/// <summary>The bell in the header: it shows the number of unread notices until they are looked at, and opens the list.</summary>
public sealed class NotificationBell : Behaviour
{
    private NotificationPanelUI? _list;

    /// <summary>Add it to a header.</summary>
    public NotificationBell(Bell notifications)
    {
        Notifications = notifications;
        Follow(notifications, Show);
    }

    public Bell Notifications { get; }

    private BalanceHeader Header => (BalanceHeader)Owner;

    /// <summary>Where the player is: the tab of the menu, and whether a page covers it or stands beside it.</summary>
    private (MainMenuSubMenus?, bool) Whereabouts => (Header.FindAbove<MainMenu>()?.CurrentSubMenu, Pages.AreOpen);

    protected override void OnCreated() => Header.BellPressed += Open;

    private void Open()
    {
        (MainMenuSubMenus?, bool) from = Whereabouts;
        _list = new NotificationPanelUI(Notifications) { LeadBack = () => Forget(OpenAgain(from)) };
        _list.Open(Header);
        Show(Notifications.Value);
    }

    /// <summary>
    /// Opens the list again if there are notices left. Not if the player has gone on meanwhile: to a game while the rewards were on their way, or
    /// from a pack to the collection.
    /// </summary>
    private async Task OpenAgain((MainMenuSubMenus?, bool) from)
    {
        if (Whereabouts != from)
            return;
        // The last reward may still cover the header, and the list would close with it.
        await Wait.Until(() => Header.ActiveInTree, Gone);
        if (Notifications.Value.Count > 0)
            Open();
    }

    private void Show(IReadOnlyList<Notification> notifications) =>
        (Header.HasNotifications, Header.News) = (notifications.Count > 0, _list is { IsOpen: true } ? 0 : notifications.Count(one => !Notifications.IsRead(one)));
}
