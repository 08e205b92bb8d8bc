using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>The games of the season, as the schedule has them and as the game sees them.</summary>
internal sealed class ImGuiSchedules : ImGuiBaseDebugWindow
{
    private readonly Answer<GameStatusList> _asked = new();

    public override string GetDebugName() => "Schedules";

    protected override void ShowDebugUI()
    {
        SportManager season = World.Sports.Season;
        if (Gui.Header("Raw Schedules"))
            using (Gui.Indent())
                foreach (Schedule game in season.ScheduleList.OrderBy(static game => game.DateTimeUTC))
                    ShowSchedule(game);
        if (Gui.Header("Gameplay Schedules"))
            using (Gui.Indent())
                foreach (GameplaySchedule game in season.Games.GameplayScheduleDictionary.Values.OrderBy(static game => game.GameTimeUTC))
                    ShowGameplaySchedule(game, _asked);
    }

    /// <param name="game">What is shown.</param>
    /// <param name="asked">Keeps what the league says when it is asked how far the game is.</param>
    public static void ShowGameplaySchedule(GameplaySchedule game, Answer<GameStatusList> asked)
    {
        if (!Gui.Header($"Game {game.GameKey}"))
            return;
        using Scope id = Gui.Id($"{game.GameKey}");
        using Scope indent = Gui.Indent();
        ShowSchedule(game.Schedule);
        if (Gui.Button("Request GameStatus"))
            asked.Take(World.Sports.Season.RequestGameStatus([$"{game.GameKey}"], CancellationToken.None));
        asked.Show();
        Gui.Text($"Status: {game.Status}");
    }

    private static void ShowSchedule(Schedule game)
    {
        if (Gui.Header($"Schedule {game.GameKey}"))
            using (Gui.Indent())
                Gui.Text($"{game}");
    }
}
