using Zarn.Accounts;
using Zarn.Core;
using Zarn.Engine;
using Zarn.Online;
using Zarn.Startup.Watchdog;

namespace Zarn.Startup;

// What runs on its own accord rests while the player is away.
public sealed partial class GameManager
{
    private static readonly TimeSpan _longestWelcome = TimeSpan.FromSeconds(5);

    private bool _isAway;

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
        using (WatchDogMarker.Auto())
            Guard.Raise(OnPlatformStateChanged, state);
    }

    protected override void OnPaused(bool paused)
    {
        _isAway = paused;
        if (paused)
            ChangePlatformState(PlatformState.Background);
        else
            Forget(Return());
    }

    /// <summary>The session may have ended meanwhile. It is renewed before everything that relies on it wakes up.</summary>
    private async Task Return()
    {
        if (CurrentState is > EGameState.Boot and not EGameState.Shutdown && OnlineSDK.Instance.State > EOnlineSDKState.Logout)
        {
            try
            {
                await OnlineSDK.Instance.Get<ISessionService>().ValidateSession().WaitAsync(_longestWelcome, Time.Provider, Gone);
            }
            catch (TimeoutException)
            {
                Logger.WarningLocal(LogCategory.Core, "It takes long to find out whether the session still holds");
            }
        }
        if (!_isAway && PlatformState != PlatformState.Suspended)
            ChangePlatformState(PlatformState.Foreground);
    }
}
