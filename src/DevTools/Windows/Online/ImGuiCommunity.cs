using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Empty: the feed has nothing yet that a developer would turn.</summary>
internal sealed class ImGuiCommunity : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Community";

    protected override void ShowDebugUI() { }
}
