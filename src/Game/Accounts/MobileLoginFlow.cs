using Zarn.Online;
using Zarn.Online.Sdk;
using Zarn.Startup.SceneLoading;

namespace Zarn.Accounts;

/// <summary>Signs the device's guest in by itself. After signing out, or when that fails, it leaves the choice to the player.</summary>
internal sealed class MobileLoginFlow(IAccountService accounts)
{
    /// <summary>Ends when somebody is signed in, however many attempts that takes.</summary>
    public async Task<Session> StartLogin(CancellationToken stop)
    {
        OnlineAsyncResult<Session>? session = accounts.HasSignedOut ? null : await accounts.ConnectAsGuest(stop);
        if (session is { IsSuccess: true })
            return session.Result;
        VelConnectMobile login = new(accounts, session?.Error);
        await SceneViewerManager.Instance.LoadScene(Scenes.Login, login);
        return await login.WaitForCredentials.WaitAsync(stop);
    }
}
