/*
 * Draws a header for each available event and, below an open one, the ranking rows that
 * LeaderboardManager holds for it.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.SportsData.Leaderboards;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The parts of each event's ranking that have been fetched.</summary>
internal sealed class ImGuiLeaderboard : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Leaderboard";

    protected override void ShowDebugUI()
    {
        LeaderboardManager rankings = World.Events.Rankings;
        // The event's id scopes its header, so two events with the same name open and close
        // separately.
        foreach (ZarnEvent one in World.Events.Events.AvailableEvents.Value)
        {
            using Scope id = Gui.Id($"{one.Id}");
            // A closed header skips the lookup of the ranking as well.
            if (!Gui.Header(one.GetEventName()))
                continue;
            if (rankings.GetLeaderboard(one.Id) is not { } ranking)
            {
                Gui.Text("No leaderboard data");
                continue;
            }
            // Ordered by place, the best first.
            foreach (LeaderBoardScore row in ranking.Leaderboard.Values)
                Gui.Text($"{row.Index} - {row.Position} {(string.IsNullOrWhiteSpace(row.PlayerName) ? "Unknown Player" : row.PlayerName)} {row.Score}");
        }
    }
}
