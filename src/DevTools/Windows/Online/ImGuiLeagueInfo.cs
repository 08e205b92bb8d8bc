using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.LeagueInfo;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Tables and scores of any season.</summary>
internal sealed class ImGuiLeagueInfo : ImGuiBaseDebugWindow
{
    private readonly Answer<List<Standing>> _standings = new();
    private readonly Answer<List<MatchScore>> _finalScores = new(), _weekScores = new();
    private int _selectedSeasonYear = 2023, _selectedWeek = 1;
    private Season _selectedSeason = Season.PRE;

    public override string GetDebugName() => "LeagueInfo";

    protected override void ShowDebugUI()
    {
        LeagueInfoManager league = World.Sports.League;
        Gui.Text("LEAGUE INFO");
        Gui.Field("Enter a Season Year", ref _selectedSeasonYear);
        Gui.Field("Enter a Week", ref _selectedWeek);
        Gui.Choice("Select a choice", ref _selectedSeason);
        using Scope indent = Gui.Indent();
        if (Gui.Header("Standings"))
        {
            if (Gui.Button("Get Standings"))
                _standings.Take(league.GetStandings(_selectedSeasonYear, _selectedSeason, CancellationToken.None));
            _standings.Show();
            Gui.Text("Last Standings");
            foreach (Standing standing in league.Standings)
                DisplayStanding(standing);
        }
        if (Gui.Header("Final Scores"))
        {
            if (Gui.Button("Get Final Score"))
                _finalScores.Take(league.GetFinalScores(_selectedSeasonYear, CancellationToken.None));
            _finalScores.Show();
            Gui.Text("Last Final Score");
            DisplayScores(league.FinalScores);
        }
        if (Gui.Header("Week Scores"))
        {
            if (Gui.Button("Get Week Score"))
                _weekScores.Take(league.GetWeekScores(_selectedSeasonYear, _selectedSeason, _selectedWeek, CancellationToken.None));
            _weekScores.Show();
            Gui.Text("Last Week Score");
            DisplayScores(league.WeekScores);
        }
    }

    private static void DisplayStanding(Standing standing)
    {
        Gui.Text($"Team: {standing.Team}");
        Gui.Text($"Name: {standing.Name}");
        Gui.Text($"Wins: {standing.Wins}");
        Gui.Text($"Losses: {standing.Losses}");
        Gui.Text($"Ties: {standing.Ties}");
        Gui.Text($"TeamID: {standing.TeamID}");
        Gui.Text($"GlobalTeamID: {standing.GlobalTeamID}");
        Gui.Text($"Home Wins: {standing.HomeWins}");
        Gui.Text($"Home Losses: {standing.HomeLosses}");
        Gui.Text($"Home Ties: {standing.HomeTies}");
        Gui.Text($"Away Wins: {standing.AwayWins}");
        Gui.Text($"Away Losses: {standing.AwayLosses}");
        Gui.Text($"Away Ties: {standing.AwayTies}");
        Gui.Separator();
    }

    private static void DisplayScores(IReadOnlyList<MatchScore> scores)
    {
        foreach (MatchScore score in scores)
        {
            Gui.Text($"GlobalGameID: {score.GlobalGameID}");
            Gui.Text($"AwayTeam: {score.AwayTeam}");
            Gui.Text($"AwayTeamID: {score.AwayTeamID}");
            Gui.Text($"AwayScore: {score.AwayScore}");
            Gui.Text($"HomeTeam: {score.HomeTeam}");
            Gui.Text($"HomeTeamID: {score.HomeTeamID}");
            Gui.Text($"HomeScore: {score.HomeScore}");
            Gui.Text($"GameKey: {score.GameKey}");
            Gui.Separator();
        }
    }
}
