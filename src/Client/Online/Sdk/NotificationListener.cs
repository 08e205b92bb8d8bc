using System.Collections.Concurrent;

namespace Zarn.Online.Sdk;

/// <summary>The notices of one source from the moment it was made, oldest first. Every listener gets its own copy of each.</summary>
public sealed class NotificationListener
{
    private readonly ConcurrentQueue<Notification> _waiting = new();

    internal NotificationListener(NotificationSource source) => Source = source;

    public NotificationSource Source { get; }

    /// <summary>Raised on any thread when there is something to take.</summary>
    internal event Action? Arrived;

    /// <summary>Takes the oldest notice, if there is one.</summary>
    public bool TryPop(out Notification notification) => _waiting.TryDequeue(out notification);

    internal void Add(Notification notification)
    {
        _waiting.Enqueue(notification);
        Arrived?.Invoke();
    }
}

/// <summary>A notice from the league: its type, by which subscribers choose, and its content, usually JSON.</summary>
public readonly record struct Notification(string Type, string Content);

/// <summary>The part of the platform that a notice comes from. Two of them may use the same type for different contents.</summary>
public enum NotificationSource
{
    Authentication,
    Parameters,
    Persona,
    Battlepass,
    PlayerInventory,
    Groups,
    GroupsInvitations,
    Custom,
}
