using Zarn.Engine;

namespace Zarn.Core;

/// <summary>Knows whether the player has the game before them. What runs on its own accord rests while they are away.</summary>
public static class Presence
{
    static Presence() => Statics.OnReset(() => (OnPlatformStateChanged, State) = (null, PlatformState.Foreground));

    /// <summary>Raised on the main thread when the player leaves the game or comes back.</summary>
    public static event Action<PlatformState>? OnPlatformStateChanged;

    public static PlatformState State { get; private set; }

    /// <summary>Whether the player has the game before them.</summary>
    public static bool IsRunning => State == PlatformState.Foreground;

    /// <summary>Tells everybody. Only who watches the window knows better than this.</summary>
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

/// <summary>Whether the player has the game before them.</summary>
public enum PlatformState
{
    Foreground = 0,

    /// <summary>The window is minimised or the machine asleep.</summary>
    Background = 1,

    /// <summary>The game is closing.</summary>
    Suspended = 2,
}
