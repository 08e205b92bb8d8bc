using Zarn.UI.Overlays;

namespace Zarn.Platform.Push;

/// <summary>
/// A pretended push library for a desktop: permission is always given, notifications are shown only while the game runs, and there are no remote
/// ones.
/// </summary>
internal sealed class PretendedPush : IPushLibrary
{
    private static readonly TimeSpan _tokenTakes = TimeSpan.FromSeconds(0.5);

    private INotificationEvents? _events;
    private CancellationTokenSource _scheduled = new();
    private TimeSpan? _tokenComes;
    private string? _token;
    private int _lastId;

    public void Initialize(INotificationEvents events) => _events = events;

    // These settings are for remote notifications, of which there are none.

    public void EnableDebug(bool enabled) { }

    public void SetTimeout(int seconds) { }

    public void EnableNotificationsInForeground(bool enabled) { }

    public void EnableForegroundNotificationsCallback(bool enabled) { }

    public int ScheduleLocalNotificationWithSeconds(string title, string content, long seconds, string payload)
    {
        Background.Observe(Show(_scheduled.Token));
        return ++_lastId;

        async Task Show(CancellationToken cancelled)
        {
            await Task.Delay(TimeSpan.FromSeconds(seconds), Time.Provider, cancelled);
            new Toast(TextData.Literal(title), TextData.Literal(content))
            {
                // If the player is away, the toast stays until they come back.
                Stays = !Presence.IsRunning,
                Press = () => _events?.OnNotificationReceived(new ReceivedNotification(payload, IsRemote: false, IsForeground: true)),
            }.Show();
        }
    }

    public void ClearAllScheduledNotifications()
    {
        _scheduled.Cancel();
        _scheduled = new CancellationTokenSource();
    }

    /// <summary>Does nothing, because no notification can open the game on a desktop.</summary>
    public void CheckAppWasOpenedViaNotification() { }

    public bool CheckNotificationPermission() => true;

    public void RequestNotificationPermission() { }

    public void RegisterForRemoteNotifications() => _tokenComes ??= Time.Real + _tokenTakes;

    public string GetToken() => Time.Real >= _tokenComes ? _token ??= $"{Guid.NewGuid():N}" : "";

    public void RegisterForTavrishNotifications(PushRegistration registration) =>
        _events?.OnRegistrationFinished(new PushRegistrationAnswer($"{Guid.NewGuid()}", "0", ""));

    public void Dispose()
    {
        _scheduled.Cancel();
        _events = null;
    }
}
