using System.Numerics;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Asks how games stand.</summary>
internal sealed class ImGuiSport : ImGuiBaseDebugWindow
{
    private const int GamesLength = 256;
    private const float ListShare = 0.4f;

    private readonly Answer<GameStatusList> _answer = new();
    private readonly OrderedDictionary<string, Status> _status = [];
    private GameStatusList? _taken;
    private int _gameStatusCurrentSelectedIndex;
    private string _gameIds = "";

    public override string GetDebugName() => "Sport";

    protected override void ShowDebugUI()
    {
        SportManager season = World.Sports.Season;
        if (Gui.Header("Request GameStatus"))
        {
            Gui.Field("Gameids", ref _gameIds, GamesLength);
            if (Gui.Button("Get"))
                _answer.Take(season.RequestGameStatus(_gameIds.Split(',', StringSplitOptions.RemoveEmptyEntries), CancellationToken.None));
            _answer.Show();
            TakeStatus(_answer.Result);
        }
        if (!Gui.Header("Game Status"))
            return;
        Gui.Text("Game status List");
        if (_status.Count == 0)
            return;
        float width = Gui.WindowSize.X * ListShare;
        using (Gui.Pane("GameStatusList", new Vector2(width, 0), showsBars: true))
        using (Gui.ItemWidth(width))
            Gui.List("", ref _gameStatusCurrentSelectedIndex, [.. _status.Keys], height: 10);
        Gui.SameLine();
        using (Gui.Pane("GameStatusDetail", showsBars: true))
        {
            (string id, Status status) = _status.GetAt(_gameStatusCurrentSelectedIndex);
            Gui.Text("Selected Game Details:");
            using Scope indent = Gui.Indent();
            Gui.Text($"Id: {id}");
            Gui.Text($"State: {status}");
        }
    }

    /// <summary>Later answers bring known games up to date, and add the others.</summary>
    private void TakeStatus(GameStatusList? answer)
    {
        if (answer is null || answer == _taken)
            return;
        _taken = answer;
        foreach (GameStatus game in answer.GameStatus)
            _status[game.Id] = game.Status;
    }
}
