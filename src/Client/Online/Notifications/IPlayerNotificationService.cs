using Zarn.Online.Sdk;

namespace Zarn.Online.Notifications;

/// <summary>Hands the league's notices to whoever subscribed to their type.</summary>
public interface IPlayerNotificationService : IOnlineManager
{
    /// <summary>Calls back on the main thread with the type and the content of each notice. Two sources may use one type for different things.</summary>
    void AddListener(NotificationSource source, string type, Action<string, string> handler);

    void RemoveListener(NotificationSource source, string type, Action<string, string> handler);

    /// <summary>Sends a notice of the player's own to another player.</summary>
    Task SendNotification<T>(Guid profileId, string type, T payload, CancellationToken cancellationToken);
}
