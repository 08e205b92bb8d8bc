using Zarn.Online;

namespace Zarn.App;

// Pauses the services while the player is away.
public sealed partial class GameManager
{
    private static readonly TimeSpan _longestWelcome = TimeSpan.FromSeconds(5);

    private bool _isAway;

    protected override void OnPaused(bool paused)
    {
        _isAway = paused;
        if (paused)
            Presence.Change(PlatformState.Background);
        else
            Forget(Return());
    }

    /// <summary>Renews the session first if it has ended meanwhile, because the services that wake up rely on it.</summary>
    private async Task Return()
    {
        if (CurrentState is > EGameState.Boot and not EGameState.Shutdown && OnlineSDK.Instance.State > EOnlineSDKState.Logout)
        {
            try
            {
                await Universe.Accounts.Sessions.ValidateSession().WaitAsync(_longestWelcome, Time.Provider, Gone);
            }
            catch (Exception error) when (!Gone.IsCancellationRequested)
            {
                Logger.WarningLocal(LogCategory.Core, "Whether the session still holds isn't known yet: {0}", error.Message);
            }
        }
        if (!_isAway && Presence.State != PlatformState.Suspended)
            Presence.Change(PlatformState.Foreground);
    }
}
