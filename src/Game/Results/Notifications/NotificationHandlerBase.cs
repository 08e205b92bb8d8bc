namespace Zarn.Results.Notifications;

/// <summary>Makes the notices of one kind. Each area has its own handlers.</summary>
/// <param name="sources">The values on which the notices depend. When one changes, they are made anew.</param>
public abstract class NotificationHandlerBase(params IReadOnlyList<ILive<object?>> sources)
{
    internal IReadOnlyList<ILive<object?>> Sources { get; } = sources;

    /// <summary>The present notices.</summary>
    public abstract IEnumerable<Notification> GetAssociatedNotifications();
}
