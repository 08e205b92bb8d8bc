namespace Zarn.Platform.Push;

/// <summary>The library that shows notices of the device and registers it for those that come from afar. It reports on threads of its own.</summary>
internal interface IPushLibrary : IDisposable
{
    void Initialize(INotificationEvents events);

    void EnableDebug(bool enabled);

    /// <param name="seconds">How long its own requests may take.</param>
    void SetTimeout(int seconds);

    /// <summary>Whether notices from afar show while the player has the game before them.</summary>
    void EnableNotificationsInForeground(bool enabled);

    void EnableForegroundNotificationsCallback(bool enabled);

    /// <returns>The notice's id.</returns>
    int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload);

    void ClearAllScheduledNotifications();

    /// <summary>If a notice has opened the game, that is reported once more.</summary>
    void CheckAppWasOpenedViaNotification();

    bool CheckNotificationPermission();

    /// <summary>Lets the system ask the player. Nobody reports the answer.</summary>
    void RequestNotificationPermission();

    /// <summary>The token can be read some time later.</summary>
    void RegisterForRemoteNotifications();

    /// <returns>Blank as long as there is none.</returns>
    string GetToken();

    void RegisterForTavrishNotifications(PushRegistration registration);
}

/// <summary>What the library reports, on any thread.</summary>
internal interface INotificationEvents
{
    void OnNotificationReceived(ReceivedNotification notification);

    void OnRegistrationFinished(PushRegistrationAnswer answer);
}

/// <summary>A notice that the player has seen or pressed.</summary>
/// <param name="Payload">What whoever sent it has put in.</param>
/// <param name="IsRemote">Whether it came from afar.</param>
/// <param name="IsForeground">Whether the player had the game before them.</param>
internal sealed record ReceivedNotification(string Payload, bool IsRemote, bool IsForeground, string NotificationId = "", string TemplateId = "");

/// <summary>Who is to be reached on this device. Token and ids are nobody else's business, so it isn't logged.</summary>
/// <param name="ExternalAccounts">The player's ids elsewhere, by the name of the place.</param>
internal sealed record PushRegistration(
    bool IsProd, int ProductId, string DeviceUid, string Token, string Language, IReadOnlyDictionary<string, string> ExternalAccounts)
{
    public override string ToString() => $"{nameof(PushRegistration)} of {ProductId} in {Language}";
}

/// <param name="FederatedId">What the push service calls the device; blank when it refuses.</param>
internal sealed record PushRegistrationAnswer(string FederatedId, string Status, string Message);
