/*
 * Checks how a menu moves between its opened, hidden and closed states, with and without
 * transitions, and how panels lie in an edition grid. The menu tests share two panels and one log,
 * to which both menu events and completion callbacks write, so the log shows their relative order.
 * Moving menus advance only when the test stage is run, which lets a test make requests in the
 * middle of a transition. What happens to those requests depends on the chosen
 * ConcurrentRequestsBehaviour.
 */
using Zarn.DevTools.Toolbox.Menus;
using Zarn.DevTools.Toolbox.Motion;
using Zarn.Engine.Motion;
using Zarn.Engine.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class MenuTests : IDisposable
{
    /// <summary>
    /// Short enough for a run of 0.5 to outlast two transitions in a row.
    /// </summary>
    private static readonly Pace _even = new(0.1f, Eases.Linear);

    private readonly TestStage _test = new(108, 192);
    private readonly Element _list;
    private readonly Element _dock;
    private readonly List<string> _log = [];

    public MenuTests()
    {
        // Both panels start inactive, so a panel found active later was turned on by the menu.
        _list = _test.Show(new Element { Active = false });
        _dock = _test.Show(new Element { Active = false });
    }

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Without_transitions_a_menu_request_is_completed_at_once()
    {
        // The dock is also one of the menu panels, so hiding the menu has to leave it active while
        // the list goes.
        BaseMenu menu = Listen(new BaseMenu { MenuPanels = [_list, _dock], DockButtonPanel = _dock });
        Assert.False(menu.Hide());
        Assert.True(menu.Open(() => _log.Add("done")));
        Assert.Equal((MenuState.Opened, true, true), (menu.State, _list.Active, _list.BlocksInput));

        Assert.True(menu.Hide());
        Assert.Equal((MenuState.Hidden, false), (menu.State, _list.Active));
        Assert.True(_dock is { Active: true, BlocksInput: true });
        // A hidden menu refuses Open and comes back only through Show.
        Assert.False(menu.Open());

        Assert.True(menu.Show());
        Assert.Equal((MenuState.Opened, true, true), (menu.State, _list.Active, _list.BlocksInput));
        Assert.True(menu.Hide());
        Assert.True(menu.Close());
        Assert.Equal((MenuState.Closed, false, false), (menu.State, _list.Active, _dock.Active));
        // The completion callback runs after the MenuOpened listeners, and the refused requests
        // leave no entry.
        Assert.Equal(["opened, Opened", "done", "hidden, Hidden", "opened, Opened", "hidden, Hidden", "closed, Closed"], _log);
    }

    [Fact]
    public void A_moving_menu_takes_no_input_and_refuses_requests_that_it_may_not_queue()
    {
        BaseMenu menu = Moving(ConcurrentRequestsBehaviour.Ignore);
        Assert.True(menu.Open());
        Assert.Equal((MenuState.Opening, true, false), (menu.State, _list.Active, _list.BlocksInput));
        // The four requests are joined by ||, which goes on only while the answers are false, so a
        // pass means that all four were made and refused.
        Assert.False(menu.Close() || menu.Hide() || menu.Open() || menu.Show());
        _test.Run(0.5f);
        Assert.Equal((MenuState.Opened, true), (menu.State, _list.BlocksInput));
        Assert.Equal(["opened, Opened"], _log);
    }

    [Fact]
    public void The_last_queued_request_begins_before_listeners_hear_of_the_state_it_waited_for()
    {
        BaseMenu menu = Moving(ConcurrentRequestsBehaviour.QueueLast);
        menu.Open(() => _log.Add("done"));
        Assert.True(menu.Hide());
        // Takes the place of the waiting Hide, which is why the log has no "hidden" entry.
        Assert.True(menu.Close());
        _test.Run(0.5f);
        // Listeners read the state when they are called. "opened, Closing" therefore means that
        // the queued Close had already begun, and the completion callback of Open comes later
        // still.
        Assert.Equal(["opened, Closing", "done", "closed, Closed"], _log);
    }

    [Fact]
    public void Each_state_queues_one_request_and_drops_it_when_it_no_longer_applies()
    {
        BaseMenu menu = Moving(ConcurrentRequestsBehaviour.QueueAll);
        menu.OpenNoTransition();
        menu.Hide();
        // The menu is hiding now. Show waits for the hidden state and Close for the opened one, so
        // both are kept and run in turn: hidden, opened, closed.
        Assert.True(menu.Show());
        Assert.True(menu.Close());
        _test.Run(1);
        Assert.Equal(["opened, Opened", "hidden, Opening", "opened, Closing", "closed, Closed"], _log);

        menu.OpenNoTransition();
        menu.Hide();
        // Accepted while the menu is hiding, but a hidden menu can't be opened, so this request
        // comes to nothing and the menu stays hidden. The Close still waits for the opened state
        // and runs after the later Show.
        Assert.True(menu.Open());
        Assert.True(menu.Close());
        _test.Run(1);
        Assert.Equal(MenuState.Hidden, menu.State);
        menu.Show();
        _test.Run(1);
        Assert.Equal(MenuState.Closed, menu.State);
    }

    [Fact]
    public void Without_a_dock_panel_everything_hides_and_a_warning_is_logged()
    {
        BaseMenu menu = Listen(new BaseMenu { MenuPanels = [_list, _dock] });
        menu.Open();
        void Note(EngineLogLevel level, string message, string? stack) => _log.Add($"{level}: {message}");
        // Logged is an event of the EngineLog type, so the handler has to be removed again, or it
        // would go on writing to this test's log.
        EngineLog.Logged += Note;
        menu.Hide();
        EngineLog.Logged -= Note;
        Assert.Equal((false, false), (_list.Active, _dock.Active));
        Assert.Contains("Warning: Your dock button panel is not set. You will be unable to undock your menu.", _log);
    }

    [Fact]
    public void A_preview_holds_whatever_was_underway()
    {
        BaseMenu menu = Moving(ConcurrentRequestsBehaviour.Ignore);
        menu.OpenNoTransition();
        menu.Close();
        menu.DebugOpen();
        _test.Run(0.5f);
        // The fade to 0 was underway; full opacity after the run shows that the preview stopped
        // it.
        Assert.Equal((MenuState.Opened, true, 1f), (menu.State, _list.Active, _list.Opacity));
        menu.DebugClose();
        Assert.Equal((MenuState.Closed, false), (menu.State, _list.Active));
        // The one entry comes from OpenNoTransition: the preview raises no event, and the
        // interrupted Close doesn't either.
        Assert.Equal(["opened, Opened"], _log);
    }

    [Fact]
    public void Pages_cover_their_panel_until_the_grid_is_turned_on()
    {
        Element[] pages = [new() { Place = Place.At(5, 5, 10, 10) }, new() { Place = Place.Right(3) }, new()];
        UIEditionGrid grid = _test.Show(new UIEditionGrid(columns: 2) { Place = Place.Fill(), Children = [.. pages] });
        _test.Step();
        // The places given to the pages differ, yet the grid overrides them while it is off.
        Assert.All(pages, page => Assert.Equal(grid.CanvasArea, page.CanvasArea));

        grid.TurnOn();
        // The repeated call must change nothing: a single TurnOff is enough to undo both.
        grid.TurnOn();
        _test.Step();
        // With two columns the third page wraps to the next row, so its left edge is 0 again.
        Assert.Equal([0f, grid.Width / 2, 0f], pages.Select(static page => page.CanvasArea.Left));

        grid.TurnOff();
        _test.Step();
        Assert.All(pages, page => Assert.Equal(grid.CanvasArea, page.CanvasArea));
    }

    private BaseMenu Moving(ConcurrentRequestsBehaviour behaviour) => Listen(new BaseMenu
    {
        ConcurrentTransitionRequestBehaviour = behaviour,
        MenuPanels = [_list, _dock],
        DockButtonPanel = _dock,
        OpeningTransitions = Fade(1),
        ClosingTransitions = Fade(0),
        HidingTransitions = Fade(0),
    });

    /// <summary>
    /// Fades the list alone; the dock has no transition of its own.
    /// </summary>
    private TransitionGroup Fade(float opacity) => new(new TransitionStep(_list) { Opacity = opacity, Pace = _even });

    /// <summary>
    /// Adds the state at the time of the event to the log entry, which shows whether the menu has
    /// already moved on when its listeners are called.
    /// </summary>
    private BaseMenu Listen(BaseMenu menu)
    {
        menu.MenuOpened += () => _log.Add($"opened, {menu.State}");
        menu.MenuClosed += () => _log.Add($"closed, {menu.State}");
        menu.MenuHidden += () => _log.Add($"hidden, {menu.State}");
        return _test.Stage.Root.Add(menu);
    }
}
