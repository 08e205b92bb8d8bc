using Zarn.Storage;

namespace Zarn.Results.Notifications;

/// <summary>
/// The notices about everything in the game that waits for the player, sorted by kind. They aren't stored, but made from the present state.
/// </summary>
public sealed class Bell : LiveView<IReadOnlyList<Notification>>
{
    /// <summary>The notices that were read in this run, with the player who has read them.</summary>
    private static readonly HashSet<(Guid Player, object Key)> _read = [];

    private readonly Guid _player;
    private readonly List<NotificationHandlerBase> _handlers;

    static Bell() => Statics.OnReset(static () => _read.Clear());

    /// <param name="player">The id of the player who is signed in.</param>
    /// <param name="handlers">One for each kind of notice.</param>
    public Bell(Guid player, params IReadOnlyList<NotificationHandlerBase> handlers) => (_player, _handlers) = (player, [.. handlers]);

    public IReadOnlyList<NotificationHandlerBase> NotificationHandlers => _handlers;

    /// <summary>The keys of the notices that this player has read in this run.</summary>
    public IEnumerable<object> ReadNotifications => _read.Where(one => one.Player == _player).Select(static one => one.Key);

    public override IReadOnlyList<Notification> Value => [.. _handlers.SelectMany(static handler => handler.GetAssociatedNotifications())];

    /// <summary>Adds more kinds of notices, below the others.</summary>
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

    /// <summary>Updates all notices. Call it after a change that raises no event.</summary>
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
