/*
 * Collects stat names typed by the user, requests those stats for the current player and prints
 * the result. The names live only in this window, while the printed stats belong to the manager,
 * so resetting the names leaves the result as it is.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.Statistics;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's statistics, by name.</summary>
internal sealed class ImGuiStats : ImGuiBaseDebugWindow
{
    private const int StatLength = 20;

    private readonly Answer<PlayerStats> _answer = new();
    private readonly List<string> _statNames = [];
    private string _statName = "";

    public override string GetDebugName() => "Stats";

    protected override void ShowDebugUI()
    {
        StatsManager stats = World.Sports.Statistics;
        Gui.Text("STATS");
        Gui.Field("Enter a Stat Name", ref _statName, StatLength);
        Gui.SameLine();
        // The button comes first in the condition, so it is drawn even while the field is empty;
        // an empty name is then not added.
        if (Gui.Button("Add Stat") && _statName.Length > 0)
        {
            _statNames.Add(_statName);
            _statName = "";
        }
        Gui.Text("Current Stats Names");
        Gui.SameLine();
        Gui.Text(string.Join(", ", _statNames));
        if (Gui.Button("Reset Stats Names"))
            _statNames.Clear();
        Gui.NewLine();
        // Sends a copy of the names, so adding or resetting names later can't change a request
        // under way.
        if (Gui.Button("Get current player Stats"))
            _answer.Take(stats.RequestPlayerStats([.. _statNames]));
        _answer.Show();
        Gui.Text("Result:");
        // Prints all stats the manager holds, which needn't match the names listed above.
        foreach ((string name, Stat stat) in stats.CurrentPlayerStats.Stats)
        {
            Gui.Text($"Key: {name}");
            Gui.Text($"Value: {stat.Value}");
            Gui.Text($"LastModified: {stat.LastModified}");
            Gui.Text($"EndDate: {stat.EndDate}");
            Gui.Text($"Obj: {stat.Obj}");
            Gui.Text($"StartDate: {stat.StartDate}");
        }
    }
}
