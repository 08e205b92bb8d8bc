namespace Zarn.Results.Notifications;

/// <summary>Something that the player can do, and that isn't seen from where they are.</summary>
/// <param name="Key">What it is about. Whoever has read one has read every other with an equal key.</param>
/// <param name="Type">What kind of thing it is, or whom it comes from.</param>
/// <param name="Title">What there is.</param>
/// <param name="Picture">Makes what stands in the circle before it.</param>
public sealed record Notification(object Key, TextData Type, TextData Title, Func<Element> Picture)
{
    /// <summary>Where a press leads; absent where the buttons say what can be done.</summary>
    public Action? LeadsTo { get; init; }

    /// <summary>What can be done at once, the way out first.</summary>
    public IReadOnlyList<NotificationAction> Actions { get; init; } = [];

    /// <summary>Under which name the device remembers, beyond this run, that it was read.</summary>
    public string? RememberedAs { get; init; }
}

/// <summary>A button beside a notification.</summary>
/// <param name="Label">What it does.</param>
/// <param name="Do">Does it, and ends when it is done or has failed and the player knows.</param>
/// <param name="IsWayOut">Whether it gives up what is offered.</param>
public sealed record NotificationAction(TextData Label, Func<Task> Do, bool IsWayOut = false);
