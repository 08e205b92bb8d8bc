using Zarn.Engine;

namespace Zarn.Core;

/// <summary>Knows whether the game is in the foreground. Whatever runs by itself should pause while it isn't.</summary>
public static class Presence
{
    static Presence() => Statics.OnReset(() => (OnPlatformStateChanged, State) = (null, PlatformState.Foreground));

    /// <summary>Raised on the main thread when the game leaves the foreground or returns to it.</summary>
    public static event Action<PlatformState>? OnPlatformStateChanged;

    public static PlatformState State { get; private set; }

    /// <summary>Whether the game is in the foreground.</summary>
    public static bool IsRunning => State == PlatformState.Foreground;

    /// <summary>Sets the state and raises the event. Call it only from the code that watches the window.</summary>
    public static void Change(PlatformState state)
    {
        if (state == State)
            return;
        Logger.InfoLocal(LogCategory.Core, "Platform state: {0} -> {1}", State, state);
        State = state;
        using (WatchDogMarker.Auto())
            Guard.Raise(OnPlatformStateChanged, state);
    }
}

/// <summary>Where the game is, as seen by the player.</summary>
public enum PlatformState
{
    Foreground = 0,

    /// <summary>The window is minimised, or the machine asleep.</summary>
    Background = 1,

    /// <summary>The game is closing.</summary>
    Suspended = 2,
}
