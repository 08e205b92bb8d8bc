/*
 * Shows the player's seasonal ranking and a button that requests it anew. The button's task goes
 * to _answer, which shows only how the request went, while the figures are read from the manager's
 * PlayerRanking at each draw.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Results;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The player's place in the season's ranking.</summary>
internal sealed class ImGuiSeasonalLeaderboard : ImGuiBaseDebugWindow
{
    private readonly Answer<SeasonalLeaderboardPlayerRanking> _answer = new();

    public override string GetDebugName() => "SeasonalLeaderboard";

    protected override void ShowDebugUI()
    {
        SeasonalLeaderboardManager season = World.Results.Season;
        Gui.Text("SEASONAL LEADERBOARD");
        if (Gui.Button("Refresh Seasonal Leaderboard"))
            _answer.Take(season.GetCurrentPlayerRanking());
        _answer.Show();
        // Null while the manager holds no ranking. Each figure then falls back to 0, so four zeros
        // can mean that there is no ranking rather than a last place or an empty score.
        SeasonalLeaderboardPlayerRanking? ranking = season.PlayerRanking.Value;
        Gui.Text($"Rank: {ranking?.Rank ?? 0}");
        Gui.Text($"TotalScore: {ranking?.TotalScore ?? 0}");
        Gui.Text($"RelativeRankPercentile: {ranking?.RelativeRankPercentile ?? 0}");
        Gui.Text($"Cardinality: {ranking?.Cardinality ?? 0}");
    }
}
