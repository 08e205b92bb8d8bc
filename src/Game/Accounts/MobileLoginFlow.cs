using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.SceneLoading;

namespace Zarn.Accounts;

/// <summary>
/// Signs in the last player. After signing out, or when signing in fails, it shows the login screen. On a new device it signs in a guest before
/// asking, so that the player can begin at once.
/// </summary>
internal sealed class MobileLoginFlow(AccountService accounts, ProfileManager profiles)
{
    /// <summary>The sign-in sends the player's country if it is known in time, and doesn't wait longer for it.</summary>
    private static readonly TimeSpan _longestLook = TimeSpan.FromSeconds(2);

    /// <summary>Ends when a player is signed in, however many attempts that takes.</summary>
    public async Task<Session> StartLogin(CancellationToken stop)
    {
        Task locating = profiles.RequestIpLocation();
        Background.Observe(locating);
        await Task.WhenAny(locating, Task.Delay(_longestLook, Time.Provider, stop));
        OnlineAsyncResult<Session>? session = await accounts.TryAutoLogin();
        // The league may have closed meanwhile; a new screen would cover its notice.
        stop.ThrowIfCancellationRequested();
        if (session is { IsSuccess: true })
            return session.Result;
        bool isNew = session is null && !WelcomedDevice.HasDeviceCompletedWelcomeTutorial;
        if (isNew)
            session = await accounts.ConnectAsGuest(remember: false);
        stop.ThrowIfCancellationRequested();
        bool isWelcome = session is { IsSuccess: true } && IsWelcomeOn(session.Result);
        VelConnectMobile login = new(accounts, session?.Error);
        await SceneViewerManager.Instance.LoadScene(isWelcome ? Scenes.FtueWelcome : Scenes.Login, login);
        return await login.WaitForCredentials.WaitAsync(stop);
    }

    /// <summary>Reads the switch from the session's parameters, because the switches themselves are fetched only after signing in.</summary>
    private static bool IsWelcomeOn(Session session) =>
        session.ParametersGroups.GetValueOrDefault(SpaceParameterGroupName.FeatureSwitches)?.Fields.Any(static field =>
            field.Key.Equals(nameof(FeatureSwitch.Ftue), StringComparison.OrdinalIgnoreCase) && field.Value.ValueKind == JsonValueKind.True) == true;
}
