namespace Zarn.Platform.Push;

/// <summary>
/// The library for push notifications: it shows local ones, and registers the device for remote ones. It calls back on threads of its own.
/// </summary>
internal interface IPushLibrary : IDisposable
{
    void Initialize(INotificationEvents events);

    void EnableDebug(bool enabled);

    /// <param name="seconds">The time limit for its requests.</param>
    void SetTimeout(int seconds);

    /// <summary>Whether remote notifications are shown while the game is open.</summary>
    void EnableNotificationsInForeground(bool enabled);

    void EnableForegroundNotificationsCallback(bool enabled);

    /// <summary>Whether the library may put itself before the system's own handlers. On many platforms it has no need to.</summary>
    void EnableSwizzling(bool enabled)
    {
    }

    /// <returns>The notification's id.</returns>
    int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload);

    void ClearAllScheduledNotifications();

    /// <summary>If a notification has opened the game, this reports it again.</summary>
    void CheckAppWasOpenedViaNotification();

    bool CheckNotificationPermission();

    /// <summary>Lets the system ask the player for permission. The answer isn't reported.</summary>
    void RequestNotificationPermission();

    /// <summary>Registers the device for remote notifications. The token is available some time later.</summary>
    void RegisterForRemoteNotifications();

    /// <returns>The token; empty while there is none.</returns>
    string GetToken();

    void RegisterForTavrishNotifications(PushRegistration registration);
}

/// <summary>Receives the library's events, on any thread.</summary>
internal interface INotificationEvents
{
    void OnNotificationReceived(ReceivedNotification notification);

    void OnRegistrationFinished(PushRegistrationAnswer answer);
}

/// <summary>A notification that the player has seen or pressed.</summary>
/// <param name="Payload">The data that the sender has added.</param>
/// <param name="IsRemote">Whether it is a remote notification.</param>
/// <param name="IsForeground">Whether the game was open.</param>
internal sealed record ReceivedNotification(string Payload, bool IsRemote, bool IsForeground, string NotificationId = "", string TemplateId = "");

/// <summary>The data to register a player's device. It isn't logged, because token and ids are private.</summary>
/// <param name="ExternalAccounts">The player's ids at other services, by the service's name.</param>
internal sealed record PushRegistration(
    bool IsProd, int ProductId, string DeviceUid, string Token, string Language, IReadOnlyDictionary<string, string> ExternalAccounts)
{
    public override string ToString() => $"{nameof(PushRegistration)} of {ProductId} in {Language}";
}

/// <param name="FederatedId">The push service's id for the device; empty when it has refused.</param>
internal sealed record PushRegistrationAnswer(string FederatedId, string Status, string Message);
