using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;

namespace Zarn.Accounts;

/// <summary>What the sign-in screen and the login flow say to each other.</summary>
public sealed class VelConnectMobile
{
    private readonly IAccountService _accounts;
    private readonly TaskCompletionSource<Session> _session = new();

    internal VelConnectMobile(IAccountService accounts, Code? failure) => (_accounts, Failure) = (accounts, failure);

    /// <summary>Why the last attempt failed; nothing before one.</summary>
    public Code? Failure { get; private set; }

    /// <summary>Ends with the first attempt that succeeds.</summary>
    internal Task<Session> WaitForCredentials => _session.Task;

    /// <summary>Signs in as a guest. False when that failed; the player may try again.</summary>
    public async Task<bool> ContinueAsGuest(CancellationToken cancellationToken)
    {
        OnlineAsyncResult<Session> session = await _accounts.ConnectAsGuest(cancellationToken);
        Failure = session.Error;
        if (session.Failed)
            return false;
        _session.TrySetResult(session.Result);
        return true;
    }
}
