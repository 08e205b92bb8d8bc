using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>What the sign-in screen and the login flow say to each other.</summary>
public sealed class VelConnectMobile
{
    private readonly AccountService _accounts;
    private readonly TaskCompletionSource<Session> _session = new();

    internal VelConnectMobile(AccountService accounts, Code? failure) => (_accounts, Failure) = (accounts, failure);

    /// <summary>Why the player could not be signed in by itself; nothing when nobody has tried.</summary>
    public Code? Failure { get; }

    /// <summary>Whether an account could be tried again without its password.</summary>
    public bool RemembersAccount => Failure is not null && _accounts.RemembersAccount;

    /// <summary>Ends with the first attempt that succeeds.</summary>
    internal Task<Session> WaitForCredentials => _session.Task;

    /// <summary>Tries once more what has failed by itself. False when the player has to say who they are.</summary>
    public async Task<bool> TryAgain() => await _accounts.TryAutoLogin() is { } session && Finish(session) is null;

    /// <summary>Signs in as this device's guest. Tells why that failed; the player may try again.</summary>
    public async Task<Code?> ContinueAsGuest() => Finish(await _accounts.ConnectAsGuest());

    /// <summary>Signs in with an account.</summary>
    public async Task<Code?> ContinueWithVelConnect(AccountCredentials account) => Finish(await _accounts.ConnectToAccount(account));

    private Code? Finish(OnlineAsyncResult<Session> session)
    {
        if (session.IsSuccess)
            _session.TrySetResult(session.Result);
        return session.Error;
    }
}
