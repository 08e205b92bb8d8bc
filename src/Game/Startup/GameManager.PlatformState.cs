using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Startup;

// What runs on its own accord rests while the player is away.
public sealed partial class GameManager
{
    static GameManager() => Statics.OnReset(() => (OnPlatformStateChanged, PlatformState) = (null, PlatformState.Foreground));

    /// <summary>Raised on the main thread when the player leaves the game or comes back.</summary>
    public static event Action<PlatformState>? OnPlatformStateChanged;

    public static PlatformState PlatformState { get; private set; }

    /// <summary>Whether the player has the game before them.</summary>
    public static bool IsRunning => PlatformState == PlatformState.Foreground;

    internal static void ChangePlatformState(PlatformState state)
    {
        if (state == PlatformState)
            return;
        Logger.InfoLocal(LogCategory.Core, "Platform state: {0} -> {1}", PlatformState, state);
        PlatformState = state;
        Guard.Raise(OnPlatformStateChanged, state);
    }
}
