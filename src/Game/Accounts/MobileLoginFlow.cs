using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.SceneLoading;

namespace Zarn.Accounts;

/// <summary>Signs in whoever played last. On a new device, after signing out, or when that fails, it leaves the choice to the player.</summary>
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
        VelConnectMobile login = new(accounts, session?.Error);
        await SceneViewerManager.Instance.LoadScene(Scenes.Login, login);
        return await login.WaitForCredentials.WaitAsync(stop);
    }
}
