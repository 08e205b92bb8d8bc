/*
 * Checks how pages, scenes and sheets share a window that has room for two columns, and what
 * happens when it has room for one. The constructor shows a menu column whose rows open pages, and
 * the pages have buttons that open further ones, so a test builds its situation by pressing.
 * AssertSeen then compares the names and places of the visible columns, from left to right. The
 * counter _returns and the recorded music tell when the menu is the player's screen again.
 * Movements take time, so a test waits before it looks at places.
 */
using Zarn.Engine.Input;
using Zarn.UI.Buttons;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;
using Zarn.UI.Sounds;

namespace Zarn.Game.Tests.UI;

/// <summary>Two screens side by side: their places, their state, and changes of the window's shape.</summary>
public sealed class WideWindowTests : IDisposable
{
    /// <summary>
    /// Places on a canvas that is 1920 high. At 1920 x 1080 it is 1920 x 1920 / 1080 = 3413.3 wide.
    /// Two columns of 1280 with a gap of 40 take 2600, which leaves 406.7 on either side.
    /// </summary>
    private static readonly Area _left = new(406.7f, 0, 1686.7f, 1920), _right = new(1726.7f, 0, 3006.7f, 1920), _narrow = new(0, 0, 1080, 1920);

    private readonly Player _player = new();
    private readonly Ear _music = new();
    private readonly Element _menu;
    private readonly TextField _search = new() { Place = Place.At(40, 300, 600, 104) };
    private readonly ScreenColumn _column;
    /// <summary>
    /// Rises by 1 when the player returns to the menu and by 100 when the "Tab" row has done its
    /// work, so one number tells both apart.
    /// </summary>
    private int _returns;

    public WideWindowTests()
    {
        _player.Stage.Sounds = _music;
        _column = new MenuColumn(
            new Element { Place = Place.Fill(), Children = [Row("A", 400, () => Open("A")), Row("B", 600, () => Open("B")), Row("C", 800, () => Open("C")), _search, Row("Tab", 1700, () => Forget(Pages.LeaveAll(() => _returns += 100)))] });
        _menu = new Element { Place = Place.Fill(), Behaviours = [MusicState.Menu(), new Returns(() => _returns++)], Children = [_column] };
        // The window gets its shape before the menu is shown, so the tests start with places for
        // two columns.
        Resize(1920, 1080);
        _player.Show(_menu);
    }

    /// <summary>
    /// Hidden columns are left out, so screens that wait beneath others don't appear here.
    /// </summary>
    private static ScreenColumn[] Seen => [.. Stage.Current.Root.FindAll<ScreenColumn>()];

    public void Dispose() => _player.Dispose();

    [Fact]
    public void The_last_two_screens_are_seen_and_each_way_back_closes_the_right_one()
    {
        AssertSeen(_left, "Menu");
        _player.Press(Words("A"));
        AssertSeen(_left, "Menu", "A");
        Press("A", "Next");
        AssertSeen(_left, "A", "A+");
        Press("A+", "Next");
        // The menu and A are still open beneath these two and come back one by one.
        AssertSeen(_left, "A+", "A++");

        // The pointer lies over the left screen, yet Escape closes the right one.
        _player.Point(_left.Centre, _player.Stage.Input.PointerMoved);
        _player.Escape();
        _player.Wait(0.5);
        AssertSeen(_left, "A", "A+");
        // A swipe on the left screen closes nothing. The same swipe on the right one does.
        _player.Swipe(_left.Centre, _left.Centre + new System.Numerics.Vector2(500, 0));
        AssertSeen(_left, "A", "A+");
        _player.Swipe(_right.Centre, _right.Centre + new System.Numerics.Vector2(500, 0));
        AssertSeen(_left, "Menu", "A");
        Press("A", "Next");
        // Closing the left page also closes the right one.
        Press("A", "Back");
        AssertSeen(_left, "Menu");
    }

    [Fact]
    public void A_page_from_the_left_takes_the_place_of_the_right_one_which_may_want_to_stay()
    {
        _player.Press(Words("A"));
        // B was opened from the menu, so it replaces A instead of standing beside it.
        _player.Press(Words("B"));
        AssertSeen(_left, "Menu", "B");
        // The second press of a double press doesn't open the page again.
        ButtonBase row = Find("Menu", "C");
        _player.Press(row.CanvasArea.Centre, then: 0.1);
        // The page itself is kept, because a page opened anew would have the same name and hide
        // the mistake.
        ScreenPage opened = _player.Stage.Root.FindAll<ScreenPage>().Last();
        _player.Press(row);
        Assert.True(opened is { Exists: true, ActiveInTree: true });
        AssertSeen(_left, "Menu", "C");

        // After several quick presses the last one counts.
        foreach (string name in new[] { "A", "B", "A", "B", "C" })
            _player.Press(Find("Menu", name).CanvasArea.Centre, then: 0.04);
        // The five presses are 0.04 apart, so each comes while the page before it is still
        // arriving.
        _player.Wait(0.5);
        AssertSeen(_left, "Menu", "C");
        opened = Seen[^1].Find<ScreenPage>()!;

        ScreenPage unsaved = new("Unsaved") { IsUnsaved = true };
        Pages.Open(unsaved, after: opened);
        _player.Wait(0.5);
        // This page would take the place of the unsaved one, which first asks the player. The task
        // stays open during the question.
        Task another = Pages.Open(new ScreenPage("Another"), after: opened);
        Assert.False(another.IsCompleted);
        _player.Wait(0.5);
        _player.Press(Words("Stay"));
        // After "Stay" the task ends normally although its page was never shown. A caller can't
        // conclude from it that the player has seen the page.
        Assert.True(another.IsCompletedSuccessfully);
        AssertSeen(_left, "C", "Unsaved");
    }

    [Fact]
    public void A_page_that_opens_by_itself_covers_its_own_screen_and_leaves_the_focus_beside_it()
    {
        ScreenPage game = new("Game");
        Pages.Open(game);
        _player.Wait(0.5);
        // The focus is in the menu, on the left, while the result opens on the right.
        _search.Focus();
        _player.Type("Oko");
        Task result = Pages.OpenOver(game, new ScreenPage("Result"));
        _player.Wait(0.5);
        // "Oko" and "nkwo" have to end up in the same field, so the new page must not take the
        // focus.
        _player.Type("nkwo");
        Assert.Equal("Okonkwo", _search.Text);
        // The result lies over the game in the right column. With Open instead of OpenOver it
        // would be a step further, beside the game.
        AssertSeen(_left, "Menu", "Result");

        Press("Result", "Next");
        AssertSeen(_left, "Result", "Result+");
        // Closing the result from the left also closes the page it opened, and the game beneath
        // appears again.
        Press("Result", "Back");
        Assert.True(result.IsCompleted);
        AssertSeen(_left, "Menu", "Game");
    }

    [Fact]
    public void A_game_waits_beneath_all_that_comes_over_it_until_the_player_closes_it()
    {
        // The game goes on, so pages opened from the menu cover it where they would replace
        // another page.
        Watch("Game");
        _player.Press(Words("A"));
        AssertSeen(_left, "Menu", "A");
        Press("A", "Next");
        AssertSeen(_left, "A", "A+");
        // Leaving all pages closes A and A+ but spares the game.
        Press("A+", "To the tab");
        AssertSeen(_left, "Menu", "Game");
        _player.Press(Words("B"));
        Assert.Equal(["B"], Lit());
        Press("B", "Back");
        AssertSeen(_left, "Menu", "Game");
        // The game wasn't opened by a row of the menu, so no row is lit beside it.
        Assert.Equal([], Lit());
        // Even a page that the game itself has opened doesn't take the game along when all pages
        // are left.
        Press("Game", "Next");
        Press("Game+", "To the tab");
        AssertSeen(_left, "Menu", "Game");
        _player.Press(Words("C"));
        AssertSeen(_left, "Menu", "C");

        // Another running page replaces the waiting one.
        Watch("Another game");
        AssertSeen(_left, "Menu", "Another game");
        // Escape comes from the player, so it does close the game. The first game was replaced and
        // doesn't reappear.
        _player.Escape();
        _player.Wait(0.5);
        AssertSeen(_left, "Menu");

        // The waiting page also stays if the page from which it was opened has opened another one.
        _player.Press(Words("A"));
        Watch("Game", after: Find("A", "Next"));
        AssertSeen(_left, "A", "Game");
        Press("A", "Next");
        AssertSeen(_left, "A", "A+");
        // A takes A+ with it, but not the game that A had opened. The game moves up beside the
        // menu.
        Press("A", "Back");
        AssertSeen(_left, "Menu", "Game");
        Press("Game", "Back");
        AssertSeen(_left, "Menu");

        void Watch(string name, Element? after = null)
        {
            // Without another element the page opens from the search field, which means from the
            // menu.
            Pages.Open(new ScreenPage(name) { IsGame = true }, after ?? _search);
            _player.Wait(0.5);
        }
    }

    [Fact]
    public void Only_the_screen_that_the_player_is_on_has_orange_and_the_other_shows_where_it_came_from()
    {
        _player.Press(Words("B"));
        // The button is kept because it has to be asked again when its page has moved to the left.
        Button next = (Button)Find("B", "Next");
        Assert.True(next.IsNextThing);
        Assert.Equal(["B"], Lit());
        // With a single column the row isn't beside its page, so nothing is lit until the window
        // is wide again.
        Resize(540, 960);
        Assert.Equal([], Lit());
        Resize(1920, 1080);
        Assert.Equal(["B"], Lit());
        // B moves to the left and its next page has the player's attention. The menu is out of
        // sight, so no row is lit either.
        _player.Press(next);
        Assert.False(next.IsNextThing);
        Assert.Equal([], Lit());
        _player.Escape();
        _player.Wait(0.5);
        Assert.True(next.IsNextThing);
        Assert.Equal(["B"], Lit());
        // A tab of the menu that is hidden at the moment may hold the same thing.
        _column.Children.Insert(0, new Element { Active = false, Children = [Row("C", 800, static () => { })] });
        // The page that was opened as B now says that it shows C. The light follows what is shown,
        // not the row that was pressed.
        next.FindAbove<ScreenPage>()!.Turn(to: "C");
        Assert.Equal(["C"], Lit());
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal([], Lit());
    }

    [Fact]
    public void A_press_on_the_left_screen_while_it_makes_way_brings_it_back()
    {
        _player.Press(Words("A"));
        // The menu has begun to make way for A and A+ but can still be pressed.
        _player.Press(Find("A", "Next").CanvasArea.Centre, then: 0.1);
        _player.Press(Find("Menu", "B").CanvasArea.Centre, then: 0);
        for (int frame = 0; frame < 30; frame++)
        {
            float before = _column.CanvasArea.Left;
            _player.Wait(0.02);
            // In each frame the menu may move towards its place or stand still. It must not go on
            // to the left, jump back or overshoot.
            Assert.InRange(_column.CanvasArea.Left, before, _left.Left + 0.1f);
        }
        AssertSeen(_left, "Menu", "B");
    }

    [Fact]
    public void A_tab_of_the_menu_leaves_the_page_beside_it_and_one_on_the_page_leads_back()
    {
        _player.Press(Words("A"));
        _player.Press(Words("Tab"));
        // Pressed on the menu itself, the tab runs its action and leaves A open. The player hasn't
        // returned to the menu, or the number would be 101.
        Assert.Equal(100, _returns);
        AssertSeen(_left, "Menu", "A");
        Press("A", "To the tab");
        // The button on the page closes it and has an empty action, so the 1 comes from the return
        // to the menu.
        Assert.Equal(101, _returns);
        AssertSeen(_left, "Menu");

        // A column can't cover a scene, so the scene disappears without waiting for that.
        Pages.Open(new ScreenPage("New cards") { FillsWindow = true });
        _player.Wait(0.5);
        // The scene is taken away first, and the action then opens the next page beside the menu.
        Pages.LeaveAll(static () => Open("Game"));
        _player.Wait(0.5);
        AssertSeen(_left, "Menu", "Game");
    }

    [Fact]
    public void Music_and_what_else_happens_on_return_goes_by_the_screen_that_the_player_is_on()
    {
        // This page brings its own music, while the pages opened by the rows have none and leave
        // the menu's playing.
        ScreenPage credits = new("Credits") { Behaviours = [MusicState.EventResult()] };
        Pages.Open(credits);
        _player.Wait(0.5);
        _player.Press(Words("A"));
        Assert.Equal(["Menu_Roaming", "Event_Result", "Menu_Roaming"], _music.States);
        // A has replaced the credits directly, so the player wasn't on the menu in between.
        Assert.Equal(0, _returns);
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal(1, _returns);

        // The screen below may have got other music meanwhile, as from the result of a lesson.
        _player.Press(Words("A"));
        // The menu gets other music while A is beside it. On return the present music counts, not
        // what played before.
        _menu.Children.Add(new Element { Behaviours = [MusicState.EventResult()] });
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal("Event_Result", _music.States[^1]);
    }

    /// <summary>It fetches what is on it when it is shown, and also when the player returns to it.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_menu_comes_back_once_when_a_scene_and_a_page_are_taken_away_together(bool isPageAbove)
    {
        // One of the two fills the window and the other doesn't. With true the scene is opened
        // first and the page lies over it.
        Pages.Open(new ScreenPage("First") { FillsWindow = isPageAbove });
        _player.Wait(0.5);
        Pages.Open(new ScreenPage("Second") { FillsWindow = !isPageAbove });
        _player.Wait(0.5);
        int seen = 0;
        // The value itself never changes, so a call can only come from the menu being shown. Two
        // calls would mean that it appeared once for each screen taken away.
        _menu.Follow(new Live<int>(0), _ => seen++);
        Pages.TakeAway();
        _player.Wait(0.5);
        AssertSeen(_left, "Menu");
        // Taking the screens away shows the menu but doesn't count as a return by the player.
        Assert.Equal((1, 0), (seen, _returns));
    }

    /// <summary>The texts of a scene may reach further than the page over them.</summary>
    [Fact]
    public void A_page_over_a_scene_leaves_nothing_of_it_to_press()
    {
        Pages.Open(new ScreenPage("Prizes") { FillsWindow = true });
        _player.Wait(0.5);
        // The button is looked up while the scene is visible, since Find doesn't see covered
        // columns.
        ButtonBase covered = Find("Prizes", "Next");
        _player.Press(covered);
        // The scene must stay out of reach in both shapes of the window, and also after the change
        // back.
        foreach ((int width, int height) in new[] { (1920, 1080), (540, 960), (1920, 1080) })
        {
            Resize(width, height);
            _player.Wait(0.1);
            Assert.False(_player.Stage.Input.Reaches(covered));
            // The page has three buttons, so four steps go once around and show that Tab doesn't
            // lead into the scene.
            for (int stop = 0; stop < 4; stop++)
            {
                _player.Tab();
                Assert.Equal("Prizes+", ((Component)_player.Stage.Input.Selected!).Owner.FindAbove<ScreenPage>()?.Name);
            }
        }
        _player.Escape();
        _player.Wait(0.5);
        Assert.True(_player.Stage.Input.Reaches(covered));
    }

    [Fact]
    public void A_sheet_over_a_menu_that_is_still_coming_back_from_a_scene_comes_along()
    {
        ScreenPage scene = new("New cards") { FillsWindow = true };
        Pages.Open(scene);
        _player.Wait(0.5);
        scene.Close();
        // The menu is on its way back and hasn't reached its place yet.
        _player.Wait(0.05);
        Sheet sheet = new(Words("Notices"), new Element());
        // The search field tells the sheet which column it belongs to.
        sheet.Open(_search);
        // The sheet starts where the menu is at that moment and must arrive together with it.
        Assert.True(sheet.CanvasArea.Left < _left.Left);
        _player.Wait(0.5);
        Assert.Equal(_left.Left, sheet.CanvasArea.Left, tolerance: 0.1f);
    }

    /// <summary>Two pages are open, with a sheet on the right one, and there is typed text.</summary>
    [Fact]
    public void Nothing_is_lost_or_closed_when_the_window_gets_another_shape()
    {
        _search.Text = "Okonkwo";
        _player.Press(Words("A"));
        Press("A", "Next");
        TextField field = new();
        Sheet sheet = new(Words("Write"), field);
        // A button of the right page ties the sheet to that page's column.
        sheet.Open(Find("A+", "Next"));
        _player.Wait(0.5);
        field.Focus();
        _player.Type("Zarn");
        // The last size in the list is the first one again, so the sheet has to end up exactly
        // here.
        Area open = sheet.CanvasArea;
        Assert.Equal(_right.Left, open.Left, tolerance: 0.1f);
        // The sheet dims only its own screen.
        Assert.True(_player.Stage.Input.Reaches(Find("A", "Next")));
        foreach ((int width, int height) in new[] { (540, 960), (1366, 768), (720, 960), (1280, 960), (2560, 1080), (1920, 1080) })
        {
            Resize(width, height);
            _player.Wait(0.1);
            // Works out from the width of the canvas whether two columns fit. The right page,
            // which is the last one seen, stands at the right place then and at 0 otherwise.
            Columns columns = new(_player.Stage.Canvas.X);
            Assert.Equal(columns.AreTwo ? 2 : 1, Seen.Length);
            Assert.Equal(columns.AreTwo ? columns.Right : 0, Seen[^1].CanvasArea.Left, tolerance: 0.1f);
            Assert.Equal(Seen[^1].CanvasArea, sheet.CanvasArea);
            // It must be the same input, not a new one with the same text, or the player would
            // lose the focus while typing.
            Assert.Same(field.Find<TextInput>(), _player.Stage.Input.Selected);
        }
        Assert.Equal(open, sheet.CanvasArea);
        Assert.Equal(("Zarn", "Okonkwo"), (field.Text, _search.Text));
        Resize(540, 960);
        Assert.Equal(_narrow, Seen.Single().CanvasArea);
    }

    [Fact]
    public void The_keyboard_goes_into_the_left_screen_and_back_and_opens_a_page_from_there()
    {
        _player.Press(Words("A"));
        // Tab goes round five stops: three buttons of the page, the search field and the rows of
        // the menu, which count as one. Nine steps therefore end on row A.
        Assert.Equal("Next, To the tab, TextField, A, Back, Next, To the tab, TextField, A", Walk(9));
        // The arrow moves from row A to B within that one stop.
        _player.Stage.Input.KeyDown(Key.Down, KeyModifiers.None);
        _player.Enter();
        _player.Wait(0.5);
        AssertSeen(_left, "Menu", "B");
        Assert.Equal("Next", Walk(1));
        _player.Escape();
        _player.Wait(0.5);
        // Closing the page puts the selection back on the row that opened it.
        Assert.Equal("B", ((Element)_player.Stage.Input.Selected!).Name);

        // Takes a step first and then notes the name, so the starting point isn't in the result.
        // The search field has no name of its own and appears as "TextField".
        string Walk(int steps) => string.Join(", ", Enumerable.Range(0, steps).Select(_ =>
        {
            _player.Tab();
            return ((Component)_player.Stage.Input.Selected!).Owner.Name;
        }));
    }

    private static void Forget(Task work) => Background.Observe(work);

    private static TextData Words(string words) => TextData.Literal(words);

    /// <summary>
    /// Name is what Find looks for. Subject is what the lit row is chosen by, and it equals the
    /// name of the page that the row opens.
    /// </summary>
    private static ListRow Row(string name, float y, Action press) => new(Words(name)) { Name = name, Subject = name, Place = Place.At(40, y, 1000, 152), Press = press };

    private static void Open(string name) => Pages.Open(new ScreenPage(name));

    private void Resize(int width, int height) => _player.Resize(width, height);

    private void Press(string screen, string button) => _player.Press(Find(screen, button));

    /// <summary>Finds a button on one of the screens.</summary>
    private ButtonBase Find(string screen, string button) =>
        Seen.Single(column => NameOf(column) == screen).FindAll<ButtonBase>().First(one => one.Name == button);

    /// <summary>
    /// The menu column has no page of its own, so it is recognised by identity. Other columns go by
    /// the page in them.
    /// </summary>
    private string NameOf(ScreenColumn column) => column == _column ? "Menu" : column.Find<ScreenPage>()!.Name;

    private void AssertSeen(Area left, params string[] names)
    {
        // This settles number and order, so the loop can take the places by index. At most two
        // names fit.
        Assert.Equal(names, Seen.Select(NameOf));
        Area[] places = [left, _right];
        for (int i = 0; i < names.Length; i++)
            Assert.True(places[i].Contains(Seen[i].CanvasArea, tolerance: 0.1f) && Seen[i].Width > 1279, $"{names[i]} is at {Seen[i].CanvasArea}");
    }

    private string[] Lit() => [.. _player.Stage.Root.FindAll<ButtonBase>().Where(static one => one.IsLit).Select(static one => one.Name)];

    private sealed class ScreenPage : Page
    {
        /// <summary>
        /// The next page is named after this one with a plus, so A leads to A+ and that to A++. The
        /// names show in which order pages were opened.
        /// </summary>
        public ScreenPage(string name)
        {
            Name = name;
            Children =
            [
                new Button(Words("Back")) { Name = "Back", Place = Place.At(40, 40, 300, 112), Press = Close },
                new Button(Words("Next"), ButtonKind.Primary) { Name = "Next", Place = Place.At(40, 500, 300, 112), Press = () => Pages.Open(new ScreenPage($"{name}+")) },
                new Button(Words("To the tab")) { Name = "To the tab", Place = Place.At(40, 700, 300, 112), Press = static () => Forget(Pages.LeaveAll(static () => { })) },
            ];
        }

        public bool IsUnsaved { get; init; }

        public bool IsGame { get; init; }

        public bool FillsWindow { get; init; }

        /// <summary>
        /// A page that goes on is covered by other pages instead of being closed for them.
        /// </summary>
        public override bool GoesOn => IsGame;

        public override bool IsScene => FillsWindow;

        public void Turn(string to) => ShowsNow(to);

        /// <summary>
        /// An unsaved page lets the player's answer decide. The others keep the usual behaviour of
        /// a page.
        /// </summary>
        protected override Task<bool> MayClose() =>
            IsUnsaved ? new GenericModalPopup(Words("Unsaved")).AddConfirmAction(Words("Leave")).AddCancelAction(Words("Stay")).Ask(this) : base.MayClose();
    }

    /// <summary>
    /// Sits on the menu and passes each return of the player on to the counter.
    /// </summary>
    private sealed class Returns(Action returned) : Behaviour, IReturnedTo
    {
        public void ReturnedTo() => returned();
    }
}
