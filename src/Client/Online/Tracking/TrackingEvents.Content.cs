using System.Globalization;

namespace Zarn.Online.Tracking;

// Signals about downloads, news, the device's notifications and the speed of the live channel.
public static partial class TrackingEvents
{
    private static readonly HashSet<int> _newsSent = [];

    public static void SendDownloadContentEvent(string status, string type, int size, int duration) =>
        Send("OnContentDownload", ("status", status), ("downloadType", type), ("size", size), ("downloadDuration", duration));

    /// <summary>Sent only once for each piece of news in a run of the game.</summary>
    public static void SendNewsImpression(string menu, int newsId, string placement, int milliseconds)
    {
        if (IsReady && _newsSent.Add(newsId))
            Send("NewsItemImpression", ("menu", menu), ("newsId", newsId.ToString(CultureInfo.InvariantCulture)), ("placement", placement), ("duration", milliseconds));
    }

    public static void SendPushNotificationFollowUpEvent(string buildVersion, string notificationType) =>
        Send("OnPushFollowUp", ("buildVersion", buildVersion), ("notificationType", notificationType));

    public static void SendMobileMarketingInfo(string attributionId, string advertisingId) =>
        Send("OnPlayerMobileMarketing", ("Appsflyer_id", attributionId), ("GAID", advertisingId));

    /// <param name="latencies">Milliseconds for each subject of the live channel, as a JSON object.</param>
    public static void SendOnMigdataMessage(string latencies) => Send("OnMigdataMessage", ("latencies", latencies));

    private static void ResetContent()
    {
        _newsSent.Clear();
        _hasShownAd = false;
    }
}
