using System.Collections.Concurrent;

namespace Zarn.Online.Sdk;

/// <summary>Collects the notices of one source, from its creation on. Each listener gets all of them, the oldest first.</summary>
public sealed class NotificationListener
{
    private readonly ConcurrentQueue<Notification> _waiting = new();

    internal NotificationListener(NotificationSource source) => Source = source;

    public NotificationSource Source { get; }

    /// <summary>Raised on any thread when a notice has arrived.</summary>
    internal event Action? Arrived;

    /// <summary>Takes the oldest notice, if there is one.</summary>
    public bool TryPop(out Notification notification) => _waiting.TryDequeue(out notification);

    internal void Add(Notification notification)
    {
        _waiting.Enqueue(notification);
        Arrived?.Invoke();
    }
}

/// <summary>A notice from the league. Subscribers choose by its type. The content is usually JSON.</summary>
public readonly record struct Notification(string Type, string Content);

/// <summary>
/// The part of the platform that sends a notice. Different parts may use the same type for different contents. Waiting notices are passed on in
/// this order.
/// </summary>
public enum NotificationSource
{
    Battlepass,
    GroupsInvitations,
    Groups,
    PlayerInventory,
    Parameters,
    Authentication,
    Custom,
    Persona,
}
