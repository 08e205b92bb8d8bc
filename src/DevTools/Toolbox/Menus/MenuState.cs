namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>Where a <see cref="BaseMenu"/> is between closed, opened and hidden.</summary>
public enum MenuState
{
    Closed = 0,
    Opening = 1,
    Opened = 2,
    Closing = 3,
    Hiding = 4,
    /// <summary>Only the panel with the dock button is left.</summary>
    Hidden = 5,
}

/// <summary>What a <see cref="BaseMenu"/> does with a request that has to wait for another state.</summary>
public enum ConcurrentRequestsBehaviour
{
    /// <summary>Refuses it.</summary>
    Ignore = 0,
    /// <summary>Keeps it in place of all that wait already.</summary>
    QueueLast = 1,
    /// <summary>Keeps it behind those that wait already.</summary>
    QueueAll = 2,
}
