using Zarn.Online;

namespace Zarn.Accounts;

/// <summary>The player's session. So far it only knows whether there is one.</summary>
internal sealed class SessionService(OnlineSDK online) : ISessionService
{
    public bool IsConnected => online.Services.HasValidSession;

    public Task ValidateSession() => Task.CompletedTask;
}
