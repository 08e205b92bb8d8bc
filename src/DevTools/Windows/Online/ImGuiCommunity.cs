using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Empty: there is nothing about the feed yet that a developer could change.</summary>
internal sealed class ImGuiCommunity : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Community";

    protected override void ShowDebugUI() { }
}
