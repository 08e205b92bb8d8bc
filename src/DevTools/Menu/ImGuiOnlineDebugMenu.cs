using Zarn.DevTools.Windows.Online;

namespace Zarn.DevTools.Menu;

/// <summary>Windows about what the league says and does, by name.</summary>
internal sealed class ImGuiOnlineDebugMenu() : DebugWindowMenu("OnlineDebug", ((ImGuiBaseDebugWindow[])
[
    new ImGuiTracking(),
    new ImGuiEvent(),
    new ImGuiLiveData(),
    new ImGuiPlayByPlay(),
    new ImGuiFTUERewards(),
    new ImGuiFeatureSwitches(),
    new ImGuiLeagueInfo(),
    new ImGuiManagerLevel(),
    new ImGuiOnlineInfos(),
    new ImGuiFenwold(),
]).OrderBy(static window => window.GetDebugName(), StringComparer.Ordinal));
