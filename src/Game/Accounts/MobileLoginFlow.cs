using System.Text.Json;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Online.Sdk;
using Zarn.SceneLoading;

namespace Zarn.Accounts;

/// <summary>
/// Signs in whoever played last. After signing out, or when that fails, it leaves the choice to the player. On a new device he is a guest
/// before he is asked, so that he can begin at once.
/// </summary>
internal sealed class MobileLoginFlow(AccountService accounts, ProfileManager profiles)
{
    /// <summary>Where the player is, is worth no longer wait.</summary>
    private static readonly TimeSpan _longestLook = TimeSpan.FromSeconds(2);

    /// <summary>Ends when somebody is signed in, however many attempts that takes.</summary>
    public async Task<Session> StartLogin(CancellationToken stop)
    {
        Task locating = profiles.RequestIpLocation();
        Background.Observe(locating);
        await Task.WhenAny(locating, Task.Delay(_longestLook, Time.Provider, stop));
        OnlineAsyncResult<Session>? session = await accounts.TryAutoLogin();
        // The league may have closed meanwhile, and its notice is to stay on the screen.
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

    /// <summary>The league has told it with the session; its switches are read only later.</summary>
    private static bool IsWelcomeOn(Session session) =>
        session.ParametersGroups.GetValueOrDefault(SpaceParameterGroupName.FeatureSwitches)?.Fields.Any(static field =>
            field.Key.Equals(nameof(FeatureSwitch.Ftue), StringComparison.OrdinalIgnoreCase) && field.Value.ValueKind == JsonValueKind.True) == true;
}
