/*
 * Prints the app version, build id and code version from VersionManager, each through Show as a
 * title, a value and a separator.
 */
using Zarn.App;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Versions;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The version of this build.</summary>
internal sealed class ImGuiVersion : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Versions";

    protected override void ShowDebugUI()
    {
        VersionManager version = SystemUniverse.Instance.VersionManager;
        // The extra part is added in brackets, as in "1.2.0 (beta)"; a blank one leaves no empty
        // brackets.
        Show("Version:", string.IsNullOrWhiteSpace(version.AppVersionExtra) ? $"{version.AppVersion}" : $"{version.AppVersion} ({version.AppVersionExtra})");
        Show("Build Id:", version.BuildId);
        Show("Code Version:", $"{version.CodeVersion}");
    }

    private static void Show(string title, string value)
    {
        Gui.Text(title);
        Gui.Text(value);
        Gui.Separator();
    }
}
