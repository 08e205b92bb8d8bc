/*
 * Shows the clock's UTC time and lets the developer synchronise it; the button hands the running
 * request to _synced, which draws its outcome on later passes.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The league's time. This window is open from the beginning.</summary>
internal sealed class ImGuiDevClock : ImGuiBaseDebugWindow
{
    private readonly Answer<Nothing> _synced = new();

    /// <summary>
    /// Treats construction as a click on the menu entry, which is how the window starts open.
    /// </summary>
    public ImGuiDevClock() => OnMenuClicked();

    public override string GetDebugName() => "DevClock";

    protected override void ShowDebugUI()
    {
        ServerTimeManager clock = World.Basics.Clock;
        Gui.Text($"DevClock : {clock.UtcNow}");
        Gui.Separator();
        if (Gui.Button("Sync DevClock"))
            _synced.Take(Nothing.Of(clock.SyncAsync(CancellationToken.None)));
        _synced.Show();
    }
}
