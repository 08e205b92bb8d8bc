/*
 * Shows the names of sent signals in two columns: the list on the left, the selected one on the
 * right. Note can be called from any thread and fills a static list, which exists independently of
 * the window. ShowDebugUI copies that list once per frame and works only on the copy. The buttons
 * at the top send fixed test signals.
 */
using Zarn.DevTools.Host;
using Zarn.Online.Tracking;

namespace Zarn.DevTools.Menu;

/// <summary>Lists the analytics signals that were sent, and can send some for a test.</summary>
internal sealed class ImGuiTracking : ImGuiBaseDebugWindow
{
    /// <summary>More than a day brings: if old ones went, the selected row would become another one.</summary>
    private const int MostSignals = 20_000;

    private static readonly LatestLines<string> _signals = new(MostSignals);

    /// <summary>
    /// A position in the list, not a signal. At first it selects the oldest one.
    /// </summary>
    private int _selectedZarnEventIndex;

    /// <summary>
    /// Field initialisers run first, so the list exists when its Clear method is taken here.
    /// </summary>
    static ImGuiTracking() => Statics.OnReset(_signals.Clear);

    /// <summary>Saves the name of a signal. Thread-safe.</summary>
    public static void Note(string signal) => _signals.Add(signal);

    public override string GetDebugName() => "Tracking";

    protected override void ShowDebugUI()
    {
        if (Gui.Button("Send OnMigdataMessage"))
            TrackingEvents.SendOnMigdataMessage("""{"testSubject":10}""");
        if (Gui.Button("Send game.ad.start"))
            TrackingEvents.SendGameAdStart(isAvailable: true, "testProvider", AdsPurposeTracking.Rewarded, AdsFormatTracking.Static, "testPage", "None", AdsRewardCategoryTracking.HardCurrency, "testRewardName");
        if (Gui.Button("Send game.ad.stop"))
            TrackingEvents.SendGameAdStop(isLimitReached: true, "testProvider", AdsPurposeTracking.Rewarded, AdsFormatTracking.Static, 10, isLoaded: true);
        if (!TrackingEvents.HasConsent)
            Gui.Text("The player doesn't agree to analytics: only the necessary goes out.", Gui.Yellow);
        Gui.Text("Tracking Debug Infos");
        Gui.Separator();
        string[] signals = _signals.ToArray();
        using (Gui.Columns(2, "TrackingDebugInfos"))
        {
            // The same signal can occur many times, so the row number, not the name, identifies a
            // row.
            for (int i = 0; i < signals.Length; i++)
                using (Gui.Id(i))
                    if (Gui.Selectable(signals[i], i == _selectedZarnEventIndex))
                        _selectedZarnEventIndex = i;
            Gui.NextColumn();
            // The list may be empty or cleared since the click: with row 5 selected and no signals
            // left, nothing is shown.
            if (_selectedZarnEventIndex < signals.Length)
                Gui.Text(signals[_selectedZarnEventIndex]);
        }
    }
}
