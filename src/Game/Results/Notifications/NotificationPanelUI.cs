using Zarn.UI.Overlays;

namespace Zarn.Results.Notifications;

/// <summary>The list of notices that the bell opens. Closing it marks them as read.</summary>
internal sealed class NotificationPanelUI : Column
{
    private readonly Bell _notifications;
    private readonly Sheet _sheet;
    private IReadOnlyList<Notification> _shown = [];

    public NotificationPanelUI(Bell notifications)
    {
        _notifications = notifications;
        _sheet = new Sheet(Texts.Notifications_Title, this);
        _sheet.Closed += () => notifications.MarkAsRead(_shown);
        Follow(notifications, Show);
    }

    public bool IsOpen => _sheet.IsOpen;

    /// <summary>Called when the player comes back to the list, which is closed by then.</summary>
    public required Action LeadBack { private get; init; }

    public void Open(Element owner) => _sheet.Open(owner);

    private void Show(IReadOnlyList<Notification> notifications)
    {
        _shown = notifications;
        // Only one button is orange: the first one that takes something.
        NotificationAction? next = notifications.SelectMany(static one => one.Actions).FirstOrDefault(static action => !action.IsWayOut);
        Children = [.. notifications.Select(notification => MakeEntry(notification, next))];
        if (notifications.Count == 0)
            _sheet.Close();
    }

    private ListRow MakeEntry(Notification notification, NotificationAction? next)
    {
        Element picture = new() { Place = Place.At(0, 0, NotificationIcon.Diameter, NotificationIcon.Diameter), Children = [notification.Picture()] };
        if (!_notifications.IsRead(notification))
            picture.Children.Add(new Badge(Badge.Dot) { Ring = Palette.Default_1, Place = Place.AtRight(0, 0) });
        return new ListRow(notification.Title, notification.Type)
        {
            Picture = picture,
            DetailFirst = true,
            LeadsOn = notification.LeadsTo is not null,
            Press = notification.LeadsTo is { } lead ? () => Leave(notification, lead) : null,
            Right = [.. notification.Actions.Select(action => MakeButton(action, ReferenceEquals(action, next)))],
        };
    }

    private Button MakeButton(NotificationAction action, bool isNext)
    {
        ButtonKind kind = action.IsWayOut ? ButtonKind.Quiet : isNext ? ButtonKind.Primary : ButtonKind.Secondary;
        // The action goes on when the list is closed.
        return new Button(action.Label, kind, ButtonSize.Small) { Press = () => Background.Observe(Do(action)) };
    }

    private async Task Do(NotificationAction action)
    {
        await action.Do();
        if (action.EndsList?.Invoke() == true)
            _sheet.Close();
        if (action.LeadsBack && _sheet.HadToMakeWay)
            LeadBack();
    }

    /// <summary>
    /// Follows a notice. One that leads to a place in the game stays unread until the player has dealt with it. What he does outside the game is
    /// unknown, so there closing the list is enough; and as nothing covers the list, it stays open for the other notices.
    /// </summary>
    private void Leave(Notification notification, Action lead)
    {
        if (!notification.LeadsOut)
        {
            _shown = [.. _shown.Where(other => other.Key != notification.Key)];
            _sheet.Close();
        }
        lead();
    }
}
