/*
 * Requests the states of games by id and lists each state that the season's manager reports. The
 * answer to the window's own request only shows how that went; the list is filled by
 * OnGetGameStatus, which Hear subscribes to the manager's event. ShowDebugUI calls Hear first at
 * each draw, and OnDisable ends the subscription, so states reported while the window is disabled
 * are missed but those already listed stay.
 */
using System.Numerics;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Online.Errors;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Online;

/// <summary>Requests the states of games.</summary>
internal sealed class ImGuiSport : ImGuiBaseDebugWindow
{
    private const int GamesLength = 256;
    private const float ListShare = 0.4f;

    private readonly Answer<GameStatusList> _answer = new();
    /// <summary>
    /// Ordered, because the list box selects by position: the index into Keys must lead to the same
    /// entry in GetAt.
    /// </summary>
    private readonly OrderedDictionary<string, Status> _status = [];
    // The manager whose answers are listed, including those to the game's own requests.
    private SportManager? _season;
    /// <summary>
    /// Starts at 0 and stays valid as the list grows, since games are added or updated but not
    /// removed. Code that removes or clears entries must adjust it too.
    /// </summary>
    private int _gameStatusCurrentSelectedIndex;
    private string _gameIds = "";

    public override string GetDebugName() => "Sport";

    /// <summary>
    /// Unsubscribes, so that the manager no longer holds on to this window. The next draw
    /// subscribes again.
    /// </summary>
    public override void OnDisable() => Hear(null);

    protected override void ShowDebugUI()
    {
        SportManager season = World.Sports.Season;
        Hear(season);
        if (Gui.Header("Request GameStatus"))
        {
            Gui.Field("Gameids", ref _gameIds, GamesLength);
            // Empty pieces are dropped: "17,,18" asks for two games, and an empty field sends an
            // empty list.
            if (Gui.Button("Get"))
                _answer.Take(season.RequestGameStatus(_gameIds.Split(',', StringSplitOptions.RemoveEmptyEntries), CancellationToken.None));
            _answer.Show();
        }
        if (!Gui.Header("Game Status"))
            return;
        Gui.Text("Game status List");
        // Must come before the detail pane, where GetAt would throw on an empty list.
        if (_status.Count == 0)
            return;
        // The list takes 40% of the window: 200 of 500. The detail pane follows on the same line.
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

    /// <summary>Subscribes to the current manager. Each start of the game has a new one.</summary>
    private void Hear(SportManager? season)
    {
        // Runs at each draw, so without this check the handler would be added again every time and
        // called repeatedly for one answer.
        if (season == _season)
            return;
        // The old manager must be left before the field is overwritten. Both steps do nothing on
        // null.
        _season?.OnGameStatusReady -= OnGetGameStatus;
        _season = season;
        _season?.OnGameStatusReady += OnGetGameStatus;
    }

    /// <summary>Updates the games in the list, and adds new ones.</summary>
    private void OnGetGameStatus(Code statusCode, IReadOnlyList<GameStatus> games)
    {
        if (statusCode != Code.Ok)
            return;
        // A known id keeps its place and gets the new state; a new one goes to the end, so the
        // selection doesn't jump.
        foreach (GameStatus game in games)
            _status[game.Id] = game.Status;
    }
}
