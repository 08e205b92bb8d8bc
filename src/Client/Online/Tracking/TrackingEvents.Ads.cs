namespace Zarn.Online.Tracking;

// Signals about advertisements. Their type and their reward go out as two words, such as "Rewarded_Video" and "SoftCurrency_Coins".
public static partial class TrackingEvents
{
    private static bool _hasShownAd;

    public static void SendGameAdStart(
        bool isAvailable, string provider, AdsPurposeTracking purpose, AdsFormatTracking format, string zone, string location,
        AdsRewardCategoryTracking rewardCategory, string rewardName)
    {
        if (!IsReady)
            return;
        Count(AdsEver);
        if (!_hasShownAd)
            Count(RunsWithAds);
        _hasShownAd = true;
        Send("OnGameAdStart", ("adIsAvailable", isAvailable), ("adProvider", provider), ("adType", $"{purpose}_{format}"), ("adZone", zone), ("adLocation", location),
            ("nbAdsLtd", Counted(AdsEver)), ("nbAdsSession", Counted(RunsWithAds)), ("rewardType", $"{rewardCategory}_{rewardName}"));
    }

    public static void SendGameAdStop(bool isLimitReached, string provider, AdsPurposeTracking purpose, AdsFormatTracking format, int seconds, bool isLoaded) =>
        Send("OnGameAdStop", ("adLimitReached", isLimitReached), ("adProvider", provider), ("adType", $"{purpose}_{format}"), ("adViewingDuration", seconds), ("isLoaded", isLoaded));
}

/// <summary>What an advertisement is for. Analytics gets the name, as with the others here.</summary>
public enum AdsPurposeTracking
{
    Display = 0,
    Rewarded = 1,
}

/// <summary>The form of an advertisement.</summary>
public enum AdsFormatTracking
{
    Static = 0,
    Video = 1,
    Banner = 2,
    Offerwall = 3,
    MRAID = 4,
    Playable_Ads = 5,
    None = 6,
}

/// <summary>The kind of reward for watching an advertisement.</summary>
public enum AdsRewardCategoryTracking
{
    HardCurrency = 0,
    BonusChoice = 1,
    TestFeature = 2,
    TimeReduction = 3,
    Revive = 4,
    SoftCurrency = 5,
    None = 6,
}
