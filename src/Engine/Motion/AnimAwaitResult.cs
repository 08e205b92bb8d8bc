namespace Zarn.Engine.Motion;

/// <summary>How waiting for an event of an animation ended.</summary>
public enum AnimAwaitResult
{
    /// <summary>It came.</summary>
    EventTriggered = 0,
    /// <summary>The animator was hidden or destroyed, or the time was over.</summary>
    DisabledOrTimedOut = 1,
    /// <summary>The caller gave up.</summary>
    Cancelled = 2,
}
