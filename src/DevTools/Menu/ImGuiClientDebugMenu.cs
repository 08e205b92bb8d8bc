namespace Zarn.DevTools.Menu;

/// <summary>Windows about what is on the screen, by name.</summary>
internal sealed class ImGuiClientDebugMenu() : DebugWindowMenu("Client", ((ImGuiBaseDebugWindow[])
[
]).OrderBy(static window => window.GetDebugName(), StringComparer.Ordinal));
