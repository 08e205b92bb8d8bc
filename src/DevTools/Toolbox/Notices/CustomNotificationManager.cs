using System.Text.Json;
using Zarn.Core.Json;
using Zarn.SportsData.Live;

namespace Zarn.DevTools.Toolbox.Notices;

/// <summary>Reads what the live channel may bring for one player alone.</summary>
public sealed class CustomNotificationManager
{
    public event Action<CustomNotification>? OnNewNotification;

    /// <summary>Asks the live channel for them, and reads them as long as it lasts.</summary>
    public void Listen(LiveDataManager live)
    {
        live.OnProfileNotification += message => ProfileNotificationReceived(new NotificationMessage(message.Subject, message.Content));
        live.RegisterNotificationTopics();
    }

    /// <summary>Tells what a message says. One that can't be read is left out.</summary>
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
/// <param name="Origin">The subject that it came on.</param>
/// <param name="Data">What it says, as JSON.</param>
public sealed record NotificationMessage(string Origin, string Data);

/// <summary>Something that concerns one player.</summary>
public sealed record CustomNotification
{
    public ECustomNotificationType Type { get; init; }

    /// <summary>For whoever knows the type.</summary>
    public string Data { get; init; } = "";
}

public enum ECustomNotificationType
{
    Claims = 0,
    Leaderboard = 1,
}
