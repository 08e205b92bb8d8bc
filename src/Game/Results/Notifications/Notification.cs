namespace Zarn.Results.Notifications;

/// <summary>A notice in the bell about something that the player can do elsewhere in the game.</summary>
/// <param name="Key">Identifies it. When a notice was read, all others with an equal key count as read too.</param>
/// <param name="Type">The small text: its kind, or the club or person from which it comes.</param>
/// <param name="Title">The large text.</param>
/// <param name="Picture">Makes the picture in the circle.</param>
public sealed record Notification(object Key, TextData Type, TextData Title, Func<Element> Picture)
{
    /// <summary>Opens the place that it is about; null when its buttons are enough.</summary>
    public Action? LeadsTo { get; init; }

    /// <summary>Whether that place lies outside the game, such as a page of the web.</summary>
    public bool LeadsOut { get; init; }

    /// <summary>Its buttons, the one to decline first.</summary>
    public IReadOnlyList<NotificationAction> Actions { get; init; } = [];

    /// <summary>The name under which the device stores that it was read; null to forget that at the end of the run.</summary>
    public string? RememberedAs { get; init; }

    /// <summary>What it says in the developers' tools; null for the same as in the bell.</summary>
    public string? DebugText { get; init; }

    public override string ToString() => DebugText ?? $"{Type}: {Title}";
}

/// <summary>A button of a notice.</summary>
/// <param name="Label">Its text.</param>
/// <param name="Do">Its action. The task ends when that is done, or has failed and the player was told.</param>
/// <param name="IsWayOut">Whether it declines what the notice offers.</param>
public sealed record NotificationAction(TextData Label, Func<Task> Do, bool IsWayOut = false)
{
    /// <summary>Whether the player comes back to the list when screens have covered it meanwhile, such as that of a new level.</summary>
    public bool LeadsBack { get; init; }

    /// <summary>Asked afterwards: whether the player is done with the list, although there may be more notices.</summary>
    public Func<bool>? EndsList { get; init; }
}
