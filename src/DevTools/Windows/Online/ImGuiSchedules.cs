/*
 * Lists the season's games twice: as raw schedules and as gameplay schedules, each sorted by its
 * own UTC time. ShowGameplaySchedule is static and takes its manager and answer as arguments, so
 * it can be drawn from outside this window; here ShowDebugUI passes _asked for every game. The
 * result of one request therefore appears under each game that is open.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The season's games, in the league's form and in that of the game.</summary>
internal sealed class ImGuiSchedules : ImGuiBaseDebugWindow
{
    private readonly Answer<GameStatusList> _asked = new();

    public override string GetDebugName() => "Schedules";

    /// <param name="season">Knows the games' states.</param>
    /// <param name="game">The game.</param>
    /// <param name="asked">The result of the last request about any of them.</param>
    public static void ShowGameplaySchedule(SportManager season, GameplaySchedule game, Answer<GameStatusList> asked)
    {
        using Scope id = Gui.Id($"{game.GameKey}");
        // When the header is closed nothing else is drawn, and the id scope opened above still
        // ends on return.
        if (!Gui.Header($"Game {game.GameKey}"))
            return;
        using Scope indent = Gui.Indent();
        // Drawn inside the scope of the game's key, while the raw list uses the scope "raw", so
        // the same schedule header can be open in one list and closed in the other.
        ShowSchedule(game.Schedule);
        if (Gui.Button("Request GameStatus"))
            asked.Take(season.RequestGameStatus([$"{game.GameKey}"], CancellationToken.None));
        asked.Show();
        // Comes from the game itself and not from the answer above it.
        Gui.Text($"Status: {game.Status}");
    }

    protected override void ShowDebugUI()
    {
        SportManager season = World.Sports.Season;
        if (Gui.Header("Raw Schedules"))
            using (Gui.Indent())
            using (Gui.Id("raw"))
                foreach (Schedule game in season.ScheduleList.OrderBy(static game => game.DateTimeUTC))
                    ShowSchedule(game);
        if (Gui.Header("Gameplay Schedules"))
            using (Gui.Indent())
                foreach (GameplaySchedule game in season.Games.GameplayScheduleDictionary.Values.OrderBy(static game => game.GameTimeUTC))
                    ShowGameplaySchedule(season, game, _asked);
    }

    private static void ShowSchedule(Schedule game)
    {
        if (Gui.Header($"Schedule {game.GameKey}"))
            using (Gui.Indent())
                Gui.Text($"{game}");
    }
}
