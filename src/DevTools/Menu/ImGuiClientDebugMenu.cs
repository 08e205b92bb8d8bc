using Zarn.DevTools.Windows.Client;

namespace Zarn.DevTools.Menu;

/// <summary>The windows about the game's screens, sorted by name.</summary>
internal sealed class ImGuiClientDebugMenu() : DebugWindowMenu("Client", ((ImGuiBaseDebugWindow[])
[
    new ImGuiGameCenter(),
    new ImGuiLockedCards(),
    new ImGuiLeaderboard(),
    new ImGuiInfiniteScrollDebug(),
    new ImGuiShopOffersDetailsDebug(),
    new ImGuiEventRegistration(),
    new ImGuiCardCollection(),
    new ImGuiGameplaySettings(),
    new ImGuiResultScreen(),
    new ImGuiLocalization(),
    new ImGuiFtue(),
    new ImGuiNotifications(),
    new ImGuiCragmoor(),
    new ImGuiVersion(),
    new ImGuiRewardSequencer(),
    new ImGuiEventMenu(),
]).OrderBy(static window => window.GetDebugName(), StringComparer.Ordinal));
