using Zarn.DevTools.Windows.Online;

namespace Zarn.DevTools.Menu;

/// <summary>The windows about the league, sorted by name.</summary>
internal sealed class ImGuiOnlineDebugMenu() : DebugWindowMenu("OnlineDebug", ((ImGuiBaseDebugWindow[])
[
    new ImGuiTracking(),
    new ImGuiAds(),
    new ImGuiEvent(),
    new ImGuiModifiers(),
    new ImGuiLiveData(),
    new ImGuiPlayByPlay(),
    new ImGuiFTUERewards(),
    new ImGuiFeatureSwitches(),
    new ImGuiLeagueInfo(),
    new ImGuiManagerLevel(),
    new ImGuiOnlineInfos(),
    new ImGuiFenwold(),
    new ImGuiClan(),
    new ImGuiClanChat(),
    new ImGuiError(),
    new ImGuiClaim(),
    new ImGuiConfigManager(),
    new ImGuiCraftManager(),
    new ImGuiCache(),
    new ImGuiDevClock(),
    new ImGuiCommunity(),
    new ImGuiPrimaryStore(),
    new ImGuiSecondaryStore(),
    new ImGuiProfiles(),
    new ImGuiSanction(),
    new ImGuiPushNotifications(),
    new ImGuiSchedules(),
    new ImGuiSport(),
    new ImGuiStats(),
    new ImGuiSeasonalLeaderboard(),
    new ImGuiRequestManager(),
]).OrderBy(static window => window.GetDebugName(), StringComparer.Ordinal));
