namespace Zarn.Online.Notifications;

/// <summary>Hands the league's notices to whoever subscribed to their type.</summary>
public interface IPlayerNotificationService : IOnlineManager
{
    void AddListener(string type, Action<string, string> handler);

    void RemoveListener(string type, Action<string, string> handler);

    /// <summary>Sends a notice of the player's own to another player.</summary>
    Task SendNotification<T>(Guid profileId, string type, T payload, CancellationToken cancellationToken);
}
