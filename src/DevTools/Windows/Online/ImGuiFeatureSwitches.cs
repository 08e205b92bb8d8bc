/*
 * Lists each member of FeatureSwitch with the state that the switches manager gives for it on this
 * pass. The members come from the enum itself, so a new switch appears without a change here.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online.Parameters;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The features that the league has switched on and off.</summary>
internal sealed class ImGuiFeatureSwitches : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Feature Switches";

    protected override void ShowDebugUI()
    {
        IFeatureSwitchesManager switches = World.Basics.Switches;
        Gui.Text("Feature Switches");
        foreach (FeatureSwitch one in Enum.GetValues<FeatureSwitch>())
            Gui.Text($"{one} -> {switches.GetFeatureSwitch(one)}");
    }
}
