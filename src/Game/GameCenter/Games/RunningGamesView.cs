using Material.Icons;
using Zarn.Events;
using Zarn.EventScreens.Panels;
using Zarn.SportsData.Schedules;

namespace Zarn.GameCenter.Games;

/// <summary>Lists all live games, and below them the watched event's games that haven't begun. A press on a live game opens its field.</summary>
internal sealed class RunningGamesView : Element
{
    private readonly GameCenterServices _services;
    private readonly ZarnEvent _watched;
    private readonly Column _panels = new() { Gap = 24 };
    private readonly Column _incoming = new() { Gap = 24 };
    private readonly ScrollView _list;
    private readonly EmptyState _nothing;

    /// <param name="watched">The event that the player is watching.</param>
    /// <param name="services">What the game centre needs.</param>
    /// <param name="upcoming">Opens the list of upcoming games.</param>
    public RunningGamesView(ZarnEvent watched, GameCenterServices services, Action upcoming)
    {
        (_watched, _services) = (watched, services);
        _list = new ScrollView { Place = Place.Fill(), Content = new Column { Gap = 24, Padding = new Insets(ListRow.SideMargin, 40), Children = [_panels, _incoming] } };
        _nothing = new EmptyState(MaterialIconKind.Scoreboard, Texts.Games_NoGameIsOn, new Button(Texts.Events_SeeUpcoming, size: ButtonSize.Small) { Press = upcoming });
        Children = [_list, _nothing];
        Follow(new RunningGames(services.Events.Events, services.ToldPlays, services.Games), Show);
    }

    private void Show(IReadOnlyList<RunningGame> games)
    {
        List<RunningGamePanel> before = [.. _panels.Children.OfType<RunningGamePanel>()];
        foreach (RunningGame game in games)
        {
            RunningGamePanel? panel = before.Find(one => one.Game.GameKey == game.Game.GameKey);
            if (panel is null && EventBands.GetTeams(game.Game) is { } teams)
                _panels.Children.Add(panel = new RunningGamePanel(game.Game, teams.Away, teams.Home) { Press = () => Watch(game) });
            panel?.Show(game);
        }
        foreach (RunningGamePanel over in before.Where(panel => games.All(game => game.Game.GameKey != panel.Game.GameKey)))
            over.Destroy();
        ShowIncoming();
        (_panels.Active, _incoming.Active) = (games.Count > 0, _incoming.Children.Count > 0);
        _list.Active = _panels.Active || _incoming.Active;
        _nothing.Active = !_list.Active;
    }

    private void ShowIncoming()
    {
        GameplaySchedule[] games = [.. _watched.ScheduleList.Where(static game => game.Status == ScheduleStatus.Upcoming).OrderBy(static game => game.GameTimeUTC)];
        // The list of games that haven't begun only gets shorter, so it has changed if its length has.
        if (games.Length != _incoming.Children.Count)
            _incoming.Children = [.. games.Select(PanelOf).OfType<Element>()];
    }

    private IncomingGamePanel? PanelOf(GameplaySchedule game) =>
        EventBands.GetTeams(game) is { } teams ? new IncomingGamePanel(game, teams.Away, teams.Home, _watched.Lineup) : null;

    private void Watch(RunningGame game) => Pages.Open(new FieldPage(game.Game, _services));
}
