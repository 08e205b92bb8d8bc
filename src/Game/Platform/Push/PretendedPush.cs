using Zarn.UI.Overlays;

namespace Zarn.Platform.Push;

/// <summary>
/// Notices as a machine on a desk can have them: the player has allowed them, they show while the game runs, and there is nobody afar who
/// sends any.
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

    // These are for notices from afar, of which there are none.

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
                // Who is away finds it when they come back.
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

    /// <summary>The game is opened from the desktop alone.</summary>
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
