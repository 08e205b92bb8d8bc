namespace Zarn.Platform.Push;

/// <summary>
/// Protects the push library: calls before its initialisation are dropped, and its events are raised on the main thread.
/// </summary>
internal sealed class PushGate(IPushLibrary library) : INotificationEvents, IDisposable
{
    private Action<ReceivedNotification>? _received;
    private Action<PushRegistrationAnswer>? _registered;

    public bool IsInitialized { get; private set; }

    /// <summary>The data of the last local notification.</summary>
    public LocalNotificationData? LastLocalNotification { get; private set; }

    /// <param name="received">Called with every notification.</param>
    public void Initialize(Action<ReceivedNotification> received)
    {
        if (IsInitialized)
        {
            Logger.WarningLocal(LogCategory.NotificationService, "Already initialized, ignoring it. Use Dispose() if you want to re-initialize.");
            return;
        }
        _received = received;
        library.Initialize(this);
        IsInitialized = true;
    }

    public void EnableDebug(bool enabled) => library.EnableDebug(enabled);

    public void SetTimeout(int seconds) => library.SetTimeout(seconds);

    public void EnableNotificationsInForeground(bool enabled) => library.EnableNotificationsInForeground(enabled);

    public void EnableForegroundNotificationsCallback(bool enabled) => library.EnableForegroundNotificationsCallback(enabled);

    /// <returns>The notification's id.</returns>
    public int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload) =>
        IsInitialized ? library.ScheduleLocalNotificationWithSeconds(title, content, seconds, payload) : 0;

    public void ClearAllScheduledNotifications()
    {
        if (IsInitialized)
            library.ClearAllScheduledNotifications();
    }

    public void CheckAppWasOpenedViaNotification()
    {
        if (IsInitialized)
            library.CheckAppWasOpenedViaNotification();
    }

    public bool CheckNotificationPermission() => IsInitialized && library.CheckNotificationPermission();

    public void RequestNotificationPermission()
    {
        if (IsInitialized)
            library.RequestNotificationPermission();
    }

    public void RegisterForRemoteNotifications()
    {
        if (IsInitialized)
            library.RegisterForRemoteNotifications();
    }

    public string GetToken() => IsInitialized ? library.GetToken() : "";

    /// <param name="registered">Called with the answer.</param>
    public void RegisterForTavrishNotifications(PushRegistration registration, Action<PushRegistrationAnswer> registered)
    {
        if (!IsInitialized)
            return;
        _registered = registered;
        library.RegisterForTavrishNotifications(registration);
    }

    public void Dispose()
    {
        (_received, _registered, IsInitialized) = (null, null, false);
        library.Dispose();
    }

    void INotificationEvents.OnNotificationReceived(ReceivedNotification notification) => MainThread.Post(() =>
    {
        if (!notification.IsRemote)
            LastLocalNotification = LocalNotificationData.Read(notification.Payload);
        _received?.Invoke(notification);
    });

    void INotificationEvents.OnRegistrationFinished(PushRegistrationAnswer answer) => MainThread.Post(() => _registered?.Invoke(answer));
}
