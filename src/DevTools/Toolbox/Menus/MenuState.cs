namespace Zarn.DevTools.Toolbox.Menus;

/// <summary>The states of a <see cref="BaseMenu"/>.</summary>
public enum MenuState
{
    Closed = 0,
    Opening = 1,
    Opened = 2,
    Closing = 3,
    Hiding = 4,
    /// <summary>Only the panel with the dock button is visible.</summary>
    Hidden = 5,
}

/// <summary>How a <see cref="BaseMenu"/> handles a request that can't be run in the current state.</summary>
public enum ConcurrentRequestsBehaviour
{
    /// <summary>It is refused.</summary>
    Ignore = 0,
    /// <summary>It is queued, and replaces all requests in the queue.</summary>
    QueueLast = 1,
    /// <summary>It is queued after the others.</summary>
    QueueAll = 2,
}
