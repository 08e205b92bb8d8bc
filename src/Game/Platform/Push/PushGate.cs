/*
 * Stands between PushNotificationsManager and an IPushLibrary, as the library's caller and,
 * through INotificationEvents, as its listener. Settings pass through at any time, because the
 * manager sends them before Initialize. The other calls, Dispose aside, reach the library only
 * while IsInitialized is true, and otherwise do nothing or return an empty answer. Events may
 * arrive on any thread, so they are posted to the main thread, logged there and handed to the
 * callback held at that moment.
 */
namespace Zarn.Platform.Push;

/// <summary>
/// Protects the push library: calls before its initialisation are dropped, and its events are raised on the main thread. Each call and each
/// event is logged, but never a token or what identifies the device.
/// </summary>
internal sealed class PushGate(IPushLibrary library) : INotificationEvents, IDisposable
{
    /// <summary>
    /// The questions already logged, by their full text; Dispose doesn't empty it. While the
    /// manager waits for a token it asks every 250 ms for up to 20 s, about 80 times, yet that
    /// leaves one line in the log.
    /// </summary>
    private readonly HashSet<string> _asked = [];

    private Action<ReceivedNotification>? _received;
    private Action<PushRegistrationAnswer>? _registered;

    public bool IsInitialized { get; private set; }

    /// <summary>The data of the last local notification.</summary>
    public LocalNotificationData? LastLocalNotification { get; private set; }

    /// <param name="received">Called with every notification.</param>
    public void Initialize(Action<ReceivedNotification> received)
    {
        Log("Initialize() called.");
        if (IsInitialized)
        {
            Logger.WarningLocal(LogCategory.NotificationService, "Already initialized, ignoring it. Use Dispose() if you want to re-initialize.");
            return;
        }
        // The receiver is set first, so that an event raised during the library's own
        // initialisation finds it. The flag comes last: if the library throws, the gate stays
        // shut.
        _received = received;
        library.Initialize(this);
        IsInitialized = true;
    }

    public void EnableDebug(bool enabled)
    {
        Log("EnableDebug() called. enabled: {0}", enabled);
        library.EnableDebug(enabled);
    }

    public void SetTimeout(int seconds)
    {
        Log("SetTimeout() called. timeout: {0}", seconds);
        library.SetTimeout(seconds);
    }

    public void EnableNotificationsInForeground(bool enabled)
    {
        Log("EnableNotificationsInForeground() called. enabled: {0}", enabled);
        library.EnableNotificationsInForeground(enabled);
    }

    public void EnableForegroundNotificationsCallback(bool enabled)
    {
        Log("EnableForegroundNotificationsCallback() called. enabled: {0}", enabled);
        library.EnableForegroundNotificationsCallback(enabled);
    }

    public void EnableSwizzling(bool enabled)
    {
        // The call has to go through the interface: a library that doesn't implement this, such as
        // PretendedPush, gets the interface's empty default body.
        Log("EnableSwizzling() called. enabled: {0}", enabled);
        library.EnableSwizzling(enabled);
    }

    /// <returns>The notification's id.</returns>
    public int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload)
    {
        Log("ScheduleLocalNotificationWithSeconds() called. title: {0} content: {1} seconds: {2} payload: {3}", title, content, seconds, payload);
        // 0 means that nothing was scheduled; the ids of PretendedPush start at 1.
        return IsInitialized ? library.ScheduleLocalNotificationWithSeconds(title, content, seconds, payload) : 0;
    }

    public void ClearAllScheduledNotifications()
    {
        Log("ClearAllScheduledNotifications() called.");
        if (IsInitialized)
            library.ClearAllScheduledNotifications();
    }

    public void CheckAppWasOpenedViaNotification()
    {
        Log("CheckAppWasOpenedViaNotification() called.");
        if (IsInitialized)
            library.CheckAppWasOpenedViaNotification();
    }

    public bool CheckNotificationPermission()
    {
        LogOnce("CheckNotificationPermission() called.");
        // False before initialisation too, which also keeps the manager from registering the
        // device or sending local notifications.
        return IsInitialized && library.CheckNotificationPermission();
    }

    public void RequestNotificationPermission()
    {
        Log("RequestNotificationPermission() called.");
        if (IsInitialized)
            library.RequestNotificationPermission();
    }

    public void RegisterForRemoteNotifications()
    {
        Log("RegisterForRemoteNotifications() called.");
        if (IsInitialized)
            library.RegisterForRemoteNotifications();
    }

    public string GetToken()
    {
        LogOnce("GetToken() called.");
        return IsInitialized ? library.GetToken() : "";
    }

    /// <param name="registered">Called with the answer.</param>
    public void RegisterForTavrishNotifications(PushRegistration registration, Action<PushRegistrationAnswer> registered)
    {
        Log("RegisterForTavrishNotifications() called. isProd: {0} productId: {1} language: {2}", registration.IsProd, registration.ProductId, registration.Language);
        if (!IsInitialized)
            return;
        // Kept before the call, because a library may answer from within it, as PretendedPush
        // does. There is one place for it: a later registration replaces the callback of an
        // earlier one.
        _registered = registered;
        library.RegisterForTavrishNotifications(registration);
    }

    /// <summary>
    /// Events already posted when this runs are still logged, but find no receiver. Initialize is
    /// accepted again afterwards.
    /// </summary>
    public void Dispose()
    {
        Log("Dispose() called.");
        (_received, _registered, IsInitialized) = (null, null, false);
        library.Dispose();
    }

    void INotificationEvents.OnNotificationReceived(ReceivedNotification notification) => MainThread.Post(() =>
    {
        Log("[OnNotificationReceived] payload: {0} isRemoteNotification: {1} isForegroundNotification: {2} tavrishNotificationId: {3} tavrishTemplateId: {4}",
            notification.Payload, notification.IsRemote, notification.IsForeground, notification.NotificationId, notification.TemplateId);
        // Set before the receiver is called, so that it can already read it. A payload of
        // {"id":7,"type":2} gives UniqueId 7, Type 2 and no Link; an empty one gives the defaults.
        // Remote notifications leave the last value as it was.
        if (!notification.IsRemote)
            LastLocalNotification = LocalNotificationData.Read(notification.Payload);
        _received?.Invoke(notification);
    });

    void INotificationEvents.OnRegistrationFinished(PushRegistrationAnswer answer) => MainThread.Post(() =>
    {
        Log("[OnTavrishRegistrationFinished] status: {0} message: {1}", answer.Status, answer.Message);
        _registered?.Invoke(answer);
    });

    /// <summary>Logs a question that is asked again and again, the first time only.</summary>
    private void LogOnce(string question)
    {
        if (_asked.Add(question))
            Log(question);
    }

    private static void Log(string message, params ReadOnlySpan<object?> arguments) => Logger.InfoLocal(LogCategory.NotificationService, message, arguments);
}
