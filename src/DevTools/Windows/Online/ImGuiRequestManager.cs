using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Two sections about requests, which have no content yet.</summary>
internal sealed class ImGuiRequestManager : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "RequestManager";

    protected override void ShowDebugUI()
    {
        Gui.Header("CustomRequest Data");
        Gui.Header("VSRequest Data");
    }
}
