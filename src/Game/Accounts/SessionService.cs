using Zarn.Engine;
using Zarn.Online;
using Zarn.Online.Notifications;
using Zarn.Startup;

namespace Zarn.Accounts;

/// <summary>The player's session. So far a lost one means to start anew.</summary>
internal sealed class SessionService(OnlineSDK online) : ISessionService
{
    private const string OpenedElsewhere = "SessionTerminatedDueToConcurrentConnectDetected";

    public event Action? OnConcurrentSession;

    public bool IsConnected => online.Services.HasValidSession;

    public void Init() => online.Get<IPlayerNotificationService>().AddListener(OpenedElsewhere, OnOpenedElsewhere);

    public Task ValidateSession()
    {
        if (!IsConnected)
            GameManager.Instance?.RequestFullReload();
        return Task.CompletedTask;
    }

    public void Shutdown()
    {
        online.Get<IPlayerNotificationService>().RemoveListener(OpenedElsewhere, OnOpenedElsewhere);
        OnConcurrentSession = null;
    }

    private void OnOpenedElsewhere(string type, string content) => Guard.Raise(OnConcurrentSession);
}
