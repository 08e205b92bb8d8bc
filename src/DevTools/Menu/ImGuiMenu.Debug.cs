/*
 * Draws the Debug menu and the log window, and keeps the window with the drawing times. The menu
 * only flips flags; the main Draw method reads them after the bar and then draws the windows. The
 * log window works on a copy of the lines that it takes in each frame, because other threads may
 * add some meanwhile.
 */
using System.Numerics;
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

// The log, the switches, and the time that drawing takes.
internal sealed partial class ImGuiMenu
{
    private static bool _isLogMenuOpen;

    private readonly RenderingWindow _rendering = new();

    /// <summary>Opens the windows for the log and the drawing times.</summary>
    internal void ShowLogs()
    {
        // Sets the flag instead of flipping it, so a log window that is already open stays open.
        _isLogMenuOpen = true;
        _rendering.OnMenuClicked();
    }

    private void AddDebugMenu()
    {
        using Scope menu = Gui.Menu("Debug");
        if (!menu.IsOpen)
            return;
        if (Gui.MenuItem("Logs", _isLogMenuOpen))
            _isLogMenuOpen = !_isLogMenuOpen;
        _rendering.RenderMenu();
        AddToggle("DebugAds", DebugSettings.EnableDebugAds);
        AddToggle("SkipAds", DebugSettings.SkipAds);
        AddToggle("ShowWatermarkOnCards", DebugSettings.ShowWatermarkOnCards);
        if (Gui.Button("Rewards Debug"))
            Gui.OpenPopup(RewardsPopup);
        // Must run in every frame, not only after the click: the button is true for one frame, but
        // the popup has to be drawn as long as it is open.
        ShowRewardsPopup();
        Gui.Separator();
        _counters.AddMenu();
    }

    private static void ShowLogMenu()
    {
        using Scope window = Gui.Window("Live Data", ref _isLogMenuOpen);
        if (!window.IsOpen)
            return;
        (LogLevel Level, string Text)[] lines = _logs.ToArray();
        using (Gui.Pane("Header", new(0, 2 * Gui.LineHeight)))
        {
            // Counts the copy, so after a click on "Clear" the old lines stay for the rest of this
            // frame.
            Gui.Text($"Log Count: {lines.Length}");
            if (Gui.Button("Clear"))
                _logs.Clear();
        }
        Gui.Separator();
        using (Gui.Pane("Log Scrollview", new Vector2(Gui.Available.X * 0.8f, 0), showsBars: true))
        {
            foreach ((LogLevel level, string text) in lines)
            {
                // Relies on the order of the levels: up to Info is plain, Warning is yellow, and
                // what lies above is red.
                if (level <= LogLevel.Info)
                    Gui.Text(text);
                else
                    Gui.Text(text, level == LogLevel.Warning ? Gui.Yellow : Gui.Red);
            }
        }
    }
}
