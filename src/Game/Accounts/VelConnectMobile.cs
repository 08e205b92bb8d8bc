using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>What the login flow hands to the sign-in screen: ways to sign in, and why the automatic one failed.</summary>
public sealed class VelConnectMobile
{
    private readonly AccountService _accounts;
    private readonly TaskCompletionSource<Session> _session = new();

    internal VelConnectMobile(AccountService accounts, Code? failure) => (_accounts, Failure) = (accounts, failure);

    /// <summary>Why the automatic sign-in failed; null when there was none.</summary>
    public Code? Failure { get; }

    /// <summary>Whether <see cref="TryAgain"/> may sign in to an account without its password.</summary>
    public bool RemembersAccount => Failure is not null && _accounts.RemembersAccount;

    /// <summary>Ends with the first attempt that succeeds.</summary>
    internal Task<Session> WaitForCredentials => _session.Task;

    /// <summary>Repeats the automatic sign-in. False when the player has to sign in by hand.</summary>
    public async Task<bool> TryAgain() => await _accounts.TryAutoLogin() is { } session && Finish(session) is null;

    /// <summary>Signs in as this device's guest. Returns why it failed; the player may try again.</summary>
    public async Task<Code?> ContinueAsGuest() => Finish(await _accounts.ConnectAsGuest());

    /// <summary>Signs in with an account. Returns why it failed; the player may try again.</summary>
    public async Task<Code?> ContinueWithVelConnect(AccountCredentials account) => Finish(await _accounts.ConnectToAccount(account));

    private Code? Finish(OnlineAsyncResult<Session> session)
    {
        if (session.IsSuccess)
            _session.TrySetResult(session.Result);
        return session.Error;
    }
}
