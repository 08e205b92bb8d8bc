namespace Zarn.Results.Notifications;

/// <summary>Finds out whether there is something of one kind that the player should know of. Each area has its own.</summary>
/// <param name="sources">What it looks at; whenever one of them changes, it is asked anew.</param>
public abstract class NotificationHandlerBase(params IReadOnlyList<ILive<object?>> sources)
{
    internal IReadOnlyList<ILive<object?>> Sources { get; } = sources;

    /// <summary>What there is now.</summary>
    public abstract IEnumerable<Notification> GetAssociatedNotifications();
}
