using Zarn.Storage;

namespace Zarn.Results.Notifications;

/// <summary>Everything that waits for the player somewhere in the game, in the order of its kinds. Nothing is kept: it is as things are.</summary>
public sealed class Bell : LiveView<IReadOnlyList<Notification>>
{
    /// <summary>What was read in this run, by whom.</summary>
    private static readonly HashSet<(Guid Player, object Key)> _read = [];

    private readonly Guid _player;
    private readonly List<NotificationHandlerBase> _handlers;

    static Bell() => Statics.OnReset(static () => _read.Clear());

    /// <param name="player">Who is signed in.</param>
    /// <param name="handlers">One for each kind.</param>
    public Bell(Guid player, params IReadOnlyList<NotificationHandlerBase> handlers) => (_player, _handlers) = (player, [.. handlers]);

    public IReadOnlyList<NotificationHandlerBase> NotificationHandlers => _handlers;

    /// <summary>What the player has read in this run, by its keys.</summary>
    public IEnumerable<object> ReadNotifications => _read.Where(one => one.Player == _player).Select(static one => one.Key);

    public override IReadOnlyList<Notification> Value => [.. _handlers.SelectMany(static handler => handler.GetAssociatedNotifications())];

    /// <summary>Adds what else there is to know of, below the others.</summary>
    public void Add(params IReadOnlyList<NotificationHandlerBase> handlers) => _handlers.AddRange(handlers);

    public bool IsRead(Notification notification) =>
        notification.RememberedAs is { } name ? LiteLocalStorageManager.GetBool(name) : _read.Contains((_player, notification.Key));

    public void MarkAsRead(IEnumerable<Notification> notifications)
    {
        foreach (Notification notification in notifications.Where(one => !IsRead(one)))
        {
            if (notification.RememberedAs is { } name)
                LiteLocalStorageManager.SaveBool(name, true);
            else
                _read.Add((_player, notification.Key));
        }
        Tell();
    }

    /// <summary>Has everything looked at anew, for whoever has changed something that tells nobody.</summary>
    public void InvokeNewNotifications() => Tell();

    protected override void Begin()
    {
        foreach (ILive<object?> source in Sources)
            source.Changed += Tell;
    }

    protected override void End()
    {
        foreach (ILive<object?> source in Sources)
            source.Changed -= Tell;
    }

    private IEnumerable<ILive<object?>> Sources => _handlers.SelectMany(static handler => handler.Sources).Distinct();
}
