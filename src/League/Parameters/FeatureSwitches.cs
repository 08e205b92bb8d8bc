namespace Zarn.League.Parameters;

/// <summary>The features that the league switches on in its clients.</summary>
internal static class FeatureSwitches
{
    /// <summary>This feature needs a session, so it is off in what clients read before they have one.</summary>
    public const string DevClock = "DevClock";

    private static readonly string[] _on =
    [
        "ClanV2", DevClock, "PlayerProjections", "PlayerNews", "PlayerProfile", "ManagerRankings", "ManagerStats",
        "SettingsMenu", "PlayerStatus", "ScoreTargets", "PrimaryStore", "Ftue", "ManagerXP", "LimitedRoster",
        "SeasonalLeaderboard", "EventsCDNV2", "GameCenterMenuGames", "ColorWheelPlayerProfile", "RewardsEventType",
        "ExitConfirmationPopup", "OfflinePopups", "ClubChestV2", "ShowGameCenterBannerScreen",
        "NavigationSwipe", "CommunityL1", "ClanChatV2", "LeagueNews", "FenwoldPopup", "FtueIncentiveBanners",
        "EventWeekGrouped", "EventsCdnUseFallback", "UseShopTag", "SpecialEventBundleBanner", "LineupsByWeek",
    ];

    private static readonly string[] _off =
    [
        "NoSound", "AdsSSV", "AdDailyAdrenaline", "AdDailyPack", "AdHalfTime", "AdEventRegistration",
        "AdBannerUpcomingEvents", "AdBannerPlayerNews", "AdsUseRealAds", "ApplicationRating", "WebSurveyNotification",
        "ClanChat", "AdBannerLeagueNews", "DownloadAllBootSequence", "SettingsMenuConsentPopupDisplayTrackingEvent",
        "UserCentricsWW",
    ];

    public static bool Known(string name) => _on.Contains(name) || _off.Contains(name);

    /// <summary>The league's own switches, changed by those given at its start.</summary>
    public static Dictionary<string, bool> With(IReadOnlyDictionary<string, bool> overrides)
    {
        var switches = _on.ToDictionary(name => name, _ => true);
        foreach (string name in _off)
            switches.Add(name, false);
        foreach ((string name, bool on) in overrides)
            switches[name] = on;
        return switches;
    }
}
