namespace Zarn.Online.Tracking;

// Signals about advertisements. Type and reward are two words with "_" between them, such as "Rewarded_Video" and "SoftCurrency_Coins".
public static partial class TrackingEvents
{
    private static bool _hasShownAd;

    public static void SendGameAdStart(bool isAvailable, string provider, string type, string zone, string location, string reward)
    {
        if (!IsReady)
            return;
        Count(AdsEver);
        if (!_hasShownAd)
            Count(RunsWithAds);
        _hasShownAd = true;
        Send("OnGameAdStart", ("adIsAvailable", isAvailable), ("adProvider", provider), ("adType", type), ("adZone", zone), ("adLocation", location),
            ("nbAdsLtd", Counted(AdsEver)), ("nbAdsSession", Counted(RunsWithAds)), ("rewardType", reward));
    }

    public static void SendGameAdStop(bool isLimitReached, string provider, string type, int seconds, bool isLoaded) =>
        Send("OnGameAdStop", ("adLimitReached", isLimitReached), ("adProvider", provider), ("adType", type), ("adViewingDuration", seconds), ("isLoaded", isLoaded));
}
