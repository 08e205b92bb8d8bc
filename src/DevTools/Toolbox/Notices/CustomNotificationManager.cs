using System.Text.Json;
using Zarn.Core.Json;
using Zarn.SportsData.Live;

namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>Reads the live channel's messages for a single player.</summary>
public sealed class CustomNotificationManager
{
    public event Action<CustomNotification>? OnNewNotification;

    /// <summary>Subscribes to the messages on the live channel.</summary>
    public void Listen(LiveDataManager live)
    {
        live.OnProfileNotification += message => ProfileNotificationReceived(new NotificationMessage(message.Subject, message.Content));
        live.RegisterNotificationTopics();
    }

    /// <summary>Ends all subscriptions, because the player leaves.</summary>
    public void Shutdown() => OnNewNotification = null;

    /// <summary>Raises an event for a message. One that can't be read is left out.</summary>
    public void ProfileNotificationReceived(NotificationMessage notificationData)
    {
        CustomNotification? told = null;
        try
        {
            told = JsonHelper.ParseJson<CustomNotification>(notificationData.Data);
        }
        catch (JsonException failure)
        {
            Logger.WarningAll(LogCategory.CustomNotificationManager, "Failed to parse notification: {0}", failure.Message);
        }
        if (told is not null)
            Guard.Raise(OnNewNotification, told);
    }
}

/// <summary>A message of the live channel.</summary>
/// <param name="Origin">The subject on which it was sent.</param>
/// <param name="Data">Its content, as JSON.</param>
public sealed record NotificationMessage(string Origin, string Data);

/// <summary>A notification for one player.</summary>
public sealed record CustomNotification
{
    public ECustomNotificationType Type { get; init; }

    /// <summary>Data whose form depends on the type.</summary>
    public string Data { get; init; } = "";
}

public enum ECustomNotificationType
{
    Claims = 0,
    Leaderboard = 1,
}
