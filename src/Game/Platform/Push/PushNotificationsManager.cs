using Zarn.Online;
using Zarn.Storage;

namespace Zarn.Platform.Push;

/// <summary>
/// Push notifications: it asks once for permission to show them, and registers the device after each sign-in and whenever the player comes back
/// to the game.
/// </summary>
internal sealed class PushNotificationsManager(OnlineSDK online, IPushLibrary library) : IOnlineManager
{
    private const string AskedPermissionKey = "zarn_pn_asked";
    private const int NetworkTimeoutSeconds = 20;

    private static readonly TimeSpan _longestWait = TimeSpan.FromSeconds(NetworkTimeoutSeconds), _pause = TimeSpan.FromMilliseconds(250);

    private readonly PushGate _gate = new(library);
    private readonly CancellationTokenSource _ended = new();

    /// <summary>Called when a notification has brought the player to the game.</summary>
    public Action<ReceivedNotification>? PushNotificationClicked { get; set; }

    public bool IsRegistering { get; private set; }

    /// <summary>Why the last registration has failed, for developers; empty after a success.</summary>
    public string Failure { get; private set; } = "";

    /// <summary>The push service's id for this device; empty until it is registered.</summary>
    public string FederatedId { get; private set; } = "";

    /// <summary>The token that was last registered.</summary>
    public string Token { get; private set; } = "";

    public void Init()
    {
        Presence.OnPlatformStateChanged += OnAppStateChanged;
        _gate.EnableDebug(false);
        _gate.SetTimeout(NetworkTimeoutSeconds);
        _gate.EnableNotificationsInForeground(false);
        _gate.EnableForegroundNotificationsCallback(false);
        _gate.EnableSwizzling(true);
        _gate.Initialize(AppOpenedViaNotification);
    }

    public Task StartGameplay() => RegisterDeviceAsync();

    public void Shutdown()
    {
        Presence.OnPlatformStateChanged -= OnAppStateChanged;
        _ended.Cancel();
        _gate.Dispose();
    }

    /// <summary>Whether the player allows notifications.</summary>
    public bool HasPermission() => _gate.CheckNotificationPermission();

    /// <summary>Whether to register at the live server, and not at the developers'.</summary>
    public bool UseProdTavrishServer() => online.Urls.Stage.Equals("live", StringComparison.OrdinalIgnoreCase);

    /// <summary>Asks the player for permission, once on each device. Returns the present permission without waiting for the answer.</summary>
    public bool RequestPermission()
    {
        if (!_gate.IsInitialized)
            return false;
        if (!LiteLocalStorageManager.GetBool(AskedPermissionKey))
        {
            Logger.DebugLocal(LogCategory.Online, "Asking for permission to display push notifications.");
            _gate.RequestNotificationPermission();
            LiteLocalStorageManager.SaveBool(AskedPermissionKey, true);
        }
        if (HasPermission())
            return true;
        Logger.DebugLocal(LogCategory.Online, "Push notification permission was denied by user.");
        return false;
    }

    /// <summary>Registers the device at the push service. After a failure it tries again when the player comes back to the game.</summary>
    public async Task RegisterDeviceAsync()
    {
        if (!HasPermission() || IsRegistering)
            return;
        (IsRegistering, Failure) = (true, "");
        using CancellationTokenSource late = new(_longestWait, Time.Provider);
        using CancellationTokenSource over = CancellationTokenSource.CreateLinkedTokenSource(late.Token, _ended.Token);
        try
        {
            Logger.DebugLocal(LogCategory.Online, "Registering device for native push notifications.");
            _gate.RegisterForRemoteNotifications();
            string token;
            while (string.IsNullOrWhiteSpace(token = _gate.GetToken()))
                await Task.Delay(_pause, Time.Provider, over.Token);
            RegisterForTavrishNotifications(token);
        }
        catch (OperationCanceledException) when (!_ended.IsCancellationRequested)
        {
            Failure = "Failed to obtain push notification token: Polling timed out.";
            Logger.WarningLocal(LogCategory.Online, Failure);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Failure = $"Failed to obtain push notification token: {error.Message}";
            Logger.ErrorLocal(LogCategory.Online, "{0}", Failure);
        }
        finally
        {
            IsRegistering = false;
        }
    }

    /// <summary>Schedules a local notification, if the player allows them.</summary>
    /// <param name="payload">Data that is returned when the player presses it.</param>
    public void SendLocalNotifications(string title, string content, TimeSpan delay = default, string payload = "")
    {
        if (HasPermission())
            _gate.ScheduleLocalNotificationWithSeconds(title, content, (long)delay.TotalSeconds, payload);
    }

    private void RegisterForTavrishNotifications(string token)
    {
        Token = token;
        Logger.DebugLocal(LogCategory.Online, "Registering device for Tavrish push notifications.");
        _gate.RegisterForTavrishNotifications(
            new PushRegistration(
                UseProdTavrishServer(), WireIds.GameId, DeviceId.Get(), token, LocalizationDB.ActiveLocaleCode,
                new Dictionary<string, string> { ["profile-id"] = $"{online.ProfileId}" }),
            OnRegistrationFinished);
    }

    private void OnRegistrationFinished(PushRegistrationAnswer answer)
    {
        if (string.IsNullOrWhiteSpace(answer.FederatedId))
        {
            Failure = $"Registration has failed. Error code: {OrEmpty(answer.Status)}; Error description: {OrEmpty(answer.Message)}";
            Logger.ErrorLocal(LogCategory.Online, "{0}", Failure);
            return;
        }
        FederatedId = answer.FederatedId;
        Logger.DebugLocal(LogCategory.Online, "Registration is finished.");
    }

    private void AppOpenedViaNotification(ReceivedNotification notification)
    {
        Logger.DebugLocal(
            LogCategory.Online, "The app was opened via a {0} notification. Callback is triggered from {1}. Payload: {2}. Ids of notification and template: {3}, {4}",
            notification.IsRemote ? "remote" : "local", notification.IsForeground ? "foreground" : "notification center", OrEmpty(notification.Payload),
            OrEmpty(notification.NotificationId), OrEmpty(notification.TemplateId));
        PushNotificationClicked?.Invoke(notification);
    }

    /// <summary>When the player comes back, clears the notifications that should have called them, and registers the device again.</summary>
    private void OnAppStateChanged(PlatformState state)
    {
        if (state != PlatformState.Foreground || online.State != EOnlineSDKState.Ready || !HasPermission())
            return;
        _gate.ClearAllScheduledNotifications();
        _gate.CheckAppWasOpenedViaNotification();
        Background.Observe(RegisterDeviceAsync());
    }

    private static string OrEmpty(string text) => string.IsNullOrWhiteSpace(text) ? "<empty>" : text;
}
