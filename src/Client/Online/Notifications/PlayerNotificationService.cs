using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;

namespace Zarn.Online.Notifications;

/// <summary>
/// Collects the league's notices from all sources, and passes each on to the listeners for its type, one at a time and on the main
/// thread.
/// </summary>
public sealed class PlayerNotificationService : IOnlineManager
{
    private static readonly TimeSpan _period = TimeSpan.FromMilliseconds(100);

    private readonly OnlineSDK _online;
    private readonly Lock _gate = new();
    private readonly Dictionary<(NotificationSource Source, string Type), Action<string, string>?> _handlers = [];
    private readonly PeriodicExecuter _handingOver;
    private NotificationListener[] _listeners = [];

    public PlayerNotificationService(OnlineSDK online)
    {
        _online = online;
        _handingOver = new PeriodicExecuter(LogCategory.NotificationService, HandOver, _period);
    }

    /// <summary>Raised when notices have been lost. Listeners that keep data up to date by notices must fetch it again.</summary>
    public event Action? OnMissed;

    public void Init()
    {
        _online.Services.MissedNotices += () => MainThread.Post(() => Guard.Raise(OnMissed));
        _listeners = [.. Enum.GetValues<NotificationSource>().Select(_online.Services.CreateNotificationListener)];
        foreach (NotificationListener listener in _listeners)
            listener.Arrived += () => MainThread.Post(_handingOver.Start);
    }

    public void Shutdown()
    {
        _handingOver.Dispose();
        _listeners = [];
        OnMissed = null;
    }

    /// <summary>
    /// Adds a listener for a type of notices. It is called on the main thread with the type and the content. The same type may mean
    /// different things from different sources.
    /// </summary>
    public void AddListener(NotificationSource source, string type, Action<string, string> handler)
    {
        lock (_gate)
            _handlers[(source, type)] = _handlers.GetValueOrDefault((source, type)) + handler;
    }

    public void RemoveListener(NotificationSource source, string type, Action<string, string> handler)
    {
        lock (_gate)
            _handlers[(source, type)] = _handlers.GetValueOrDefault((source, type)) - handler;
    }

    /// <summary>Sends a notice to another player.</summary>
    public async Task SendNotification<T>(Guid profileId, string type, T payload, CancellationToken cancellationToken)
    {
        OnlineCall call = new(FeatureCode.Clan, FeatureClanCode.GenericError, LogCategory.Clans) { FailureLevel = LogLevel.Warning };
        await _online.Send(_online.Services.PlayerNotification.SendNotification([profileId], new Notification(type, JsonHelper.ToJson(payload))), call, cancellationToken);
    }

    private void HandOver()
    {
        bool isQuiet = true;
        foreach (NotificationListener listener in _listeners)
        {
            if (!listener.TryPop(out Notification notification))
                continue;
            isQuiet = false;
            Logger.DebugLocal(LogCategory.NotificationService, "New notif receive {0} : {1}", notification.Type, notification.Content);
            Action<string, string>? handlers;
            lock (_gate)
                handlers = _handlers.GetValueOrDefault((listener.Source, notification.Type));
            foreach (Action<string, string> handler in Delegate.EnumerateInvocationList(handlers))
                Guard.Call(() => handler(notification.Type, notification.Content));
        }
        if (isQuiet)
            _handingOver.Stop();
    }
}
