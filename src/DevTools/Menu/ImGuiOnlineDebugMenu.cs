namespace Zarn.DevTools.Menu;

/// <summary>Windows about what the league says and does, by name.</summary>
internal sealed class ImGuiOnlineDebugMenu() : DebugWindowMenu("OnlineDebug", ((ImGuiBaseDebugWindow[])
[
    new ImGuiTracking(),
]).OrderBy(static window => window.GetDebugName(), StringComparer.Ordinal));
