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

    /// <summary>Whether an attempt is running. For a screen that is built while one is.</summary>
    public bool InProgress { get; private set; }

    /// <summary>Whether the last attempt has failed. False again as soon as the player makes another one.</summary>
    public bool HasErrors { get; private set; }

    /// <summary>Ends with the first attempt that succeeds.</summary>
    internal Task<Session> WaitForCredentials => _session.Task;

    /// <summary>Repeats the automatic sign-in. False when the player has to sign in by hand.</summary>
    public async Task<bool> TryAgain() => await _accounts.TryAutoLogin() is { } session && Finish(session) is null;

    /// <summary>Signs in as this device's guest. Returns why it failed; the player may try again.</summary>
    public Task<Code?> ContinueAsGuest() => Try(() => _accounts.ConnectAsGuest());

    /// <summary>Signs in with an account. Returns why it failed; the player may try again.</summary>
    public Task<Code?> ContinueWithVelConnect(AccountCredentials account) => Try(() => _accounts.ConnectToAccount(account));

    private async Task<Code?> Try(Func<Task<OnlineAsyncResult<Session>>> connect)
    {
        (InProgress, HasErrors) = (true, false);
        try
        {
            Code? failure = Finish(await connect());
            HasErrors = failure is not null;
            return failure;
        }
        finally
        {
            InProgress = false;
        }
    }

    private Code? Finish(OnlineAsyncResult<Session> session)
    {
        if (session.IsSuccess)
            _session.TrySetResult(session.Result);
        return session.Error;
    }
}
