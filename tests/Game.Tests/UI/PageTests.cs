/*
 * Checks the stack of pages that slide over a screen: opening, the ways back, answers, questions
 * about unsaved work, resizing and lessons. The constructor shows _ground, and pages opened
 * through Pages cover it until the last one has gone. Time passes only as far as a test lets it
 * with _player.Wait: half a second or more lets a movement finish, while shorter waits look into
 * the middle of one. Small page classes at the end supply a back button, a refusal to close or an
 * answer.
 */
using Zarn.Engine.Input;
using Zarn.Engine.Scenes;
using Zarn.UI.Fields;
using Zarn.UI.Overlays;

namespace Zarn.Game.Tests.UI;

public sealed class PageTests : IDisposable
{
    private static readonly Area _window = new(0, 0, 1080, 1920);
    private static readonly TextData _stay = TextData.Literal("Stay"), _leave = TextData.Literal("Leave");

    private readonly Player _player = new();
    private readonly Element _ground = new() { Place = Place.Fill(), Children = [new Label(TextStyle.Lead) { Text = "Ground" }] };

    public PageTests() => _player.Show(_ground);

    public void Dispose() => _player.Dispose();

    [Theory]
    [InlineData("button")]
    [InlineData("Escape")]
    [InlineData("mouse")]
    [InlineData("swipe")]
    public void Each_way_back_leads_through_three_pages_to_the_screen_below_as_it_was(string way)
    {
        Numbered[] pages = OpenThree();
        // Only the topmost page is active; covered pages still exist but are out of the tree's
        // active part.
        Assert.Equal([false, false, true], pages.Select(page => page.ActiveInTree));
        Assert.False(_ground.ActiveInTree);
        for (int i = pages.Length - 1; i >= 0; i--)
        {
            _player.Tab();
            Leave(pages[i], way);
            Assert.False(pages[i].Exists);
            Element uncovered = i > 0 ? pages[i - 1] : _ground;
            Assert.True(uncovered.ActiveInTree);
            Assert.Equal(_window, uncovered.CanvasArea);
            if (i == 0)
                continue;
            // OpenThree selected Field on each page before the next one covered it, and uncovering
            // a page must bring that selection back.
            Assert.Same(pages[i - 1].Field, _player.Stage.Input.Selected);
            Assert.True(_player.Stage.Input.Reaches(pages[i - 1].Back));
        }
        Assert.False(Pages.AreOpen);
        // With no page left, Escape reaches the screen below, which asks about leaving the game.
        _player.Escape();
        Assert.True(_player.Sees(Texts.Exit_Popup_Title));
    }

    [Fact]
    public void A_double_press_that_closes_something_does_not_press_what_was_below()
    {
        int pressed = 0;
        // Fills the whole screen below, so any press that falls through a closing page or popup is
        // counted.
        _ground.Children.Add(new Pressable { Place = Place.Fill(), Press = () => pressed++ });
        Numbered page = new(1);
        Pages.Open(page);
        _player.Wait(1);
        PressTwice(page.Back);
        GenericModalPopup popup = new(Texts.Concurrent_Popup_Title);
        popup.AddConfirmAction(Texts.Popup_Ok).Open();
        _player.Wait(1);
        PressTwice(popup.Find<Button>()!);

        // After closing a page with a key, the next press counts.
        Pages.Open(new Numbered(2));
        _player.Wait(1);
        // This press lands on the page and counts nothing. Escape then closes it, and unlike after
        // a closing press, the next press on the same spot counts. With the one left from
        // PressTwice that makes 2.
        _player.Press(_window.Centre, then: 0.02);
        _player.Escape();
        _player.Wait(0.2);
        _player.Press(_window.Centre);
        Assert.Equal(2, pressed);

        // The first press closes the element. The second, 0.2 seconds later on the same spot, must
        // be swallowed, and the third must count again.
        void PressTwice(Element closing)
        {
            System.Numerics.Vector2 at = closing.CanvasArea.Centre;
            pressed = 0;
            _player.Press(at, then: 0.2);
            _player.Press(at);
            Assert.Equal(0, pressed);
            _player.Press(at);
            Assert.Equal(1, pressed);
        }
    }

    [Fact]
    public void A_page_that_was_left_for_another_goes_also_when_the_other_never_comes()
    {
        Numbered left = new(1), next = new(2);
        Pages.Open(left);
        _player.Wait(1);
        left.Close();
        // Opened in the same moment in which the other closes, so the old page could wait for the
        // new one to cover it. Destroying the new page's frame means that this never happens.
        Pages.Open(next);
        next.FindAbove<PageFrame>()!.Destroy();
        _player.Wait(1);
        Assert.False(left.Exists);
        Assert.True(_ground.ActiveInTree);
    }

    /// <summary>A page that comes into sight fetches what is on it.</summary>
    [Fact]
    public void Pages_that_are_taken_away_together_are_not_seen_once_more()
    {
        Numbered[] pages = OpenThree();
        int seen = 0;
        // The callback runs only while its page is in sight, so it would reveal a covered page
        // that shows up for a moment.
        pages[1].Follow(new Live<int>(0), _ => seen++);
        Pages.Open(new Numbered(4));
        _player.Wait(0.05);
        // The fourth page is still on its way in, so the third is visible beneath it when all are
        // taken away.
        Assert.True(pages[2].ActiveInTree);
        Pages.TakeAway();
        _player.Wait(0.5);
        Assert.Equal((0, false, true), (seen, pages[1].Exists, _ground.ActiveInTree));
    }

    /// <summary>The page of an event does so if its game has just begun.</summary>
    [Fact]
    public void A_page_that_is_closed_while_it_opens_disappears()
    {
        Numbered page = new(1);
        // This time has long passed, so Over is raised as soon as the countdown runs, while the
        // page is still moving in.
        Countdown kickoff = new(DateTime.MinValue);
        kickoff.Over += page.Close;
        page.Children.Add(kickoff);
        Pages.Open(page);
        _player.Wait(1);
        Assert.False(page.Exists);
        Assert.True(_ground.ActiveInTree);
    }

    [Fact]
    public void A_page_takes_presses_from_its_first_frame_on_and_what_it_covers_none()
    {
        int below = 0, above = 0;
        Button row = _player.Show(new Button(TextData.Literal("Below")) { Position = new(100, 900), Press = () => below++ });
        // Moved into the ground so that the page covers it. Both buttons have the same position,
        // so a press there shows which of them takes it.
        row.MoveTo(_ground);
        Numbered page = new(1);
        page.Children.Add(new Button(TextData.Literal("Above")) { Position = new(100, 900), Press = () => above++ });
        Pages.Open(page);
        // No time has passed since Open, so this is the page's very first frame.
        Press(row.CanvasArea.Centre);
        Assert.Equal(0, below);
        _player.Wait(0.1);
        // The page is still moving, so the button's place is read at this moment. It is the last
        // button because Field was added before it.
        Press(page.FindAll<Button>().Last().CanvasArea.Centre);
        Assert.Equal((0, 1), (below, above));
        Pages.Open(new Numbered(2));
        // Both pages are closed without any wait, the upper one while it is still opening.
        _player.Escape();
        _player.Escape();
        Assert.False(Pages.AreOpen);
    }

    [Fact]
    public void Pages_fit_the_window_after_every_resize()
    {
        Numbered[] pages = OpenThree();
        _player.Resize(720, 960);
        // The canvas keeps its height of 1920, so its width becomes 720 × 1920 / 960 = 1440.
        Assert.Equal(new Area(0, 0, 1440, 1920), pages[2].CanvasArea);
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal(new Area(0, 0, 1440, 1920), pages[1].CanvasArea);
        pages[1].Close();
        _player.Wait(0.05);
        // Resized in the middle of the closing movement. The page below must end at the new size
        // and not at the place it was heading for.
        _player.Resize(540, 960);
        _player.Wait(0.5);
        Assert.Equal(_window, pages[0].CanvasArea);
    }

    [Fact]
    public void A_page_gives_its_answer_only_while_the_element_that_opened_it_exists()
    {
        List<string?> answers = [];
        Forget(Choose("blue"));
        // Opens over the first choice. Escape answers this one with null, and the first then still
        // gives its own answer.
        Forget(Choose("red"));
        _player.Wait(0.5);
        _player.Escape();
        _player.Wait(0.5);
        _player.Press(TextData.Literal("blue"));
        Assert.Equal([null, "blue"], answers);

        Pages.Open(new Numbered(1));
        Task waiting = Pages.Open(new Numbered(2));
        _player.Wait(0.5);
        Forget(Pages.LeaveAll(() => { }));
        _player.Wait(0.5);
        // The second page was opened over the first, and both go together. The task is cancelled
        // instead of completing, so code waiting for it doesn't run on for a page that is gone.
        Assert.True(waiting.IsCanceled);

        async Task Choose(string answer) => answers.Add(await Pages.Open(new Choice(answer)));
    }

    /// <summary>
    /// For instance, a club ends while its pennant is being changed. In a wide window the club's page appears beside the form, and closes it.
    /// </summary>
    [Fact]
    public void A_page_that_closes_as_the_player_returns_to_it_gets_no_answer()
    {
        _player.Resize(1920, 1080);
        Live<bool> isOver = new(false);
        List<string?> answers = [];
        Numbered clan = new(1), form = new(2);
        clan.Follow(isOver, over =>
        {
            if (over)
                clan.Close();
        });
        Pages.Open(clan);
        _player.Wait(0.5);
        Pages.Open(form);
        _player.Wait(0.5);
        Forget(Choose());
        _player.Wait(0.5);
        // The club's page is covered now and hears of the change only when it comes into sight
        // again, that is, when the choice closes.
        isOver.Value = true;
        _player.Press(TextData.Literal("blue"));
        _player.Wait(0.5);
        // The form from which the choice was opened has gone, so "blue" must not reach the code
        // that awaits it.
        Assert.Equal((false, false, 0), (clan.Exists, form.Exists, answers.Count));

        async Task Choose() => answers.Add(await Pages.Open(new Choice("blue")));
    }

    [Fact]
    public void No_page_moves_before_the_question_about_unsaved_work_is_answered()
    {
        Unsaved unsaved = new();
        Pages.Open(unsaved);
        _player.Wait(0.5);
        _player.Swipe(new(200, 900), new(700, 900));
        Assert.Equal(_window, unsaved.CanvasArea);
        // There is only one question, however often the player tries to leave.
        unsaved.Close();
        _player.Press(_stay);
        Assert.False(_player.Sees(_stay));

        Numbered above = new(2);
        Pages.Open(above);
        _player.Wait(0.5);
        bool hasChanged = false;
        // The covered page has the unsaved work, not the top one. Still, neither the action may
        // run nor the top page move until the question is answered.
        Forget(Pages.LeaveAll(() => hasChanged = true));
        _player.Wait(0.5);
        Assert.Equal((false, _window), (hasChanged, above.CanvasArea));
        _player.Press(_stay);
        // Staying keeps all pages and drops the action for good; the next LeaveAll starts afresh.
        Assert.Equal((false, true), (hasChanged, above.ActiveInTree));

        Forget(Pages.LeaveAll(() => hasChanged = true));
        _player.Wait(0.5);
        _player.Press(_leave);
        Assert.True(hasChanged);
        // Leaving runs the action and closes both pages, the unsaved one and the one above it.
        Assert.Equal((false, false, true), (above.Exists, unsaved.Exists, _ground.ActiveInTree));
    }

    [Fact]
    public void A_page_closes_what_it_was_opened_from_and_leaves_a_question_that_came_by_itself()
    {
        Sheet sheet = new(Texts.Menu_News, new ListRow(TextData.Literal("Go on")) { Press = static () => Pages.Open(new Numbered(1)) });
        sheet.Open();
        _player.Wait(0.5);
        _player.Press(TextData.Literal("Go on"));
        // The press came from inside the sheet, so the page it opens closes the sheet.
        Assert.False(sheet.IsOpen);

        GenericModalPopup popup = new(Texts.Generic_Error) { Content = new ListRow(TextData.Literal("Read on")) { Press = static () => Pages.Open(new Numbered(2)) } };
        popup.AddConfirmAction(Texts.Popup_Ok).Open();
        _player.Wait(0.5);
        // Opened by the test itself and not from the popup, so the popup has to stay open above
        // it. The row inside the popup, however, closes it.
        Pages.Open(new Numbered(3));
        _player.Wait(0.5);
        Assert.True(popup.IsOpen);
        _player.Press(TextData.Literal("Read on"));
        Assert.False(popup.IsOpen);
        Assert.True(_player.Sees(TextData.Literal("Page 2")));
    }

    [Fact]
    public void A_page_opens_only_once_and_a_refused_one_leaves_the_others_alone()
    {
        // Three pages that can't be opened: one that is open, one that was closed, and one
        // destroyed before it was ever shown.
        Numbered open = new(1), closed = new(2), neverSeen = new(3);
        Pages.Open(closed);
        _player.Wait(0.5);
        closed.Close();
        Pages.Open(open);
        neverSeen.Destroy();
        _player.Wait(0.5);
        foreach (Numbered page in new[] { open, closed, neverSeen })
        {
            Action[] ways = [() => Pages.Open(page), () => Pages.OpenOver(open, page)];
            // Both ways must throw at once and not through the returned task. The checks below
            // prove that the open page hasn't moved and still closes normally.
            Assert.All(ways, static way => Assert.Throws<InvalidOperationException>(way));
        }
        _player.Wait(0.5);
        Assert.Equal(_window, open.CanvasArea);
        _player.Escape();
        _player.Wait(0.5);
        Assert.Equal((false, true), (Pages.AreOpen, _ground.ActiveInTree));
    }

    [Fact]
    public void One_page_after_the_other_comes_over_the_last()
    {
        Numbered first = new(1), second = new(2);
        Forget(OneAfterTheOther());
        _player.Wait(0.5);
        // Closing completes the first await, and the code after it opens the second page straight
        // away.
        first.Close();
        _player.Wait(0.1);
        // The first page must not slide off to the right and uncover the ground, because the
        // second page is coming over it.
        Assert.True(first.CanvasArea.Left <= 0);
        _player.Wait(0.4);
        Assert.Equal((false, _window, false), (first.Exists, second.CanvasArea, _ground.ActiveInTree));
        _player.Escape();
        _player.Wait(0.5);
        Assert.True(_ground.ActiveInTree);

        async Task OneAfterTheOther()
        {
            await Pages.Open(first);
            await Pages.Open(second);
        }
    }

    [Fact]
    public async Task A_page_that_opens_while_all_others_are_left_stays_and_gives_its_answer()
    {
        OpenThree();
        Task<string?>? answer = null;
        Choice choice = new("blue");
        // LeaveAll must close only the pages that were there before, not the one that its action
        // opens.
        Forget(Pages.LeaveAll(() => answer = Pages.Open(choice)));
        _player.Wait(0.1);
        // The ground may not be in view while the new page is still almost outside on the right;
        // the old pages have to stay until it covers them.
        Assert.False(_ground.ActiveInTree && choice.CanvasArea.Left > 1000);
        _player.Wait(0.5);
        Assert.Equal(_window, choice.CanvasArea);
        _player.Press(TextData.Literal("blue"));
        _player.Wait(0.5);
        Assert.Equal((true, false, "blue"), (_ground.ActiveInTree, Pages.AreOpen, await answer!));
    }

    [Fact]
    public void Any_order_of_opening_and_closing_pages_ends_on_one_whole_screen_that_takes_input()
    {
        // The fixed seed gives the same sequence on every run, so a failure can be repeated.
        Random random = new(1);
        List<(Numbered Page, Task Left)> all = [];
        for (int step = 1; step <= 120; step++)
        {
            // May pick a page that has closed since the last check, as the list is cleaned only
            // then.
            Numbered? any = all.Count > 0 ? all[random.Next(all.Count)].Page : null;
            switch (random.Next(8))
            {
                case 0 or 1 or 2: Open(); break;
                case 3: any?.Close(); break;
                case 4: _player.Escape(); break;
                // The swipe covers 50 to 699 units, so some are too short to close a page and
                // others go far.
                case 5: _player.Swipe(new(200, 900), new(random.Next(250, 900), 900)); break;
                case 6: _player.Resize(random.Next(400, 900), 960); break;
                // Half of these open a new page in the very moment in which the others leave.
                default: Forget(Pages.LeaveAll(() => { if (random.Next(2) == 0) Open(); })); break;
            }
            // A third of the steps have no wait, and the others wait less than 0.4 seconds, so
            // many actions fall into a running movement.
            if (random.Next(3) > 0)
                _player.Wait(random.NextDouble() * 0.4);
            // Checks after every tenth step, 12 times in all, once everything has had time to
            // settle.
            if (step % 10 > 0)
                continue;
            _player.Wait(1);
            // Several questions may be open.
            while (_player.Stage.Root.Find<GenericModalPopup>() is not null)
            {
                // Escape answers a question without leaving, so the loop ends with the pages that
                // remain.
                _player.Escape();
                _player.Wait(0.5);
            }
            Element[] seen = [.. all.Select(one => one.Page).Where(page => page.ActiveInTree), .. _ground.ActiveInTree ? new[] { _ground } : []];
            // Exactly one of the pages and the ground may be active: two would overlap, and none
            // would leave an empty screen.
            Element top = Assert.Single(seen);
            Assert.Equal(_player.Stage.Canvas, new(top.CanvasArea.Width, top.CanvasArea.Height));
            Assert.Equal(0, top.CanvasArea.Left);
            Assert.Equal(top != _ground, Pages.AreOpen);
            // The task from Open is finished exactly when its page is gone, whether it completed
            // or was cancelled.
            Assert.All(all, one => Assert.Equal(!one.Page.Exists, one.Left.IsCompleted));
            if (top is Numbered page)
                Assert.True(_player.Stage.Input.Reaches(page.Back));
            all.RemoveAll(one => !one.Page.Exists);
        }

        void Open()
        {
            // One page in four asks before it closes, so questions mix with the other actions.
            Numbered page = random.Next(4) == 0 ? new Unsaved() : new Numbered(all.Count);
            all.Add((page, Pages.Open(page)));
        }
    }

    [Fact]
    public void In_a_lesson_only_their_own_button_closes_pages_and_the_first_one_leaves_the_lesson()
    {
        Lesson lesson = new();
        SceneHost scenes = new();
        scenes.Add("lesson", () => lesson);
        _player.Show(scenes);
        Forget(scenes.Load("lesson"));
        _player.Wait(0.1);
        Numbered first = new(1), second = new(2);
        Pages.Open(first);
        _player.Wait(0.5);
        Pages.Open(second);
        _player.Wait(0.5);
        Leave(second, "Escape");
        Leave(second, "mouse");
        Leave(second, "swipe");
        // Escape, the mouse and the swipe must have no effect while the lesson leads.
        Assert.Equal(_window, second.CanvasArea);
        Leave(second, "button");
        Assert.False(second.Exists);

        int left = 0;
        lesson.LeaveAll = () => left++;
        Leave(first, "button");
        // With LeaveAll set, the button of the lowest page calls it and leaves the page where it
        // is. Without it, as below, the button closes the page itself.
        Assert.Equal((true, 1), (first.Exists, left));
        lesson.LeaveAll = null;
        Leave(first, "button");
        Assert.False(first.Exists);
    }

    /// <summary>
    /// For tasks that end only as the test goes on: time moves through _player.Wait, so awaiting
    /// them here would stop the test.
    /// </summary>
    private static void Forget(Task work) => Background.Observe(work);

    [Fact]
    public void Quick_presses_on_the_arrow_lead_back_through_all_pages_and_press_nothing_on_the_screen_below()
    {
        int pressed = 0;
        _ground.Children.Add(new Pressable { Place = Place.Fill(), Press = () => pressed++ });
        System.Numerics.Vector2 arrow = OpenThree()[^1].Back.CanvasArea.Centre;
        // Four presses for three pages. The last falls where a page has just been and must not
        // reach the ground.
        for (int i = 0; i < 4; i++)
            _player.Press(arrow, then: 0.18);
        Assert.False(Pages.AreOpen);
        Assert.Equal(0, pressed);
    }

    /// <summary>As on the page that founds a club.</summary>
    [Fact]
    public void A_page_opened_by_a_double_press_can_be_typed_in_and_scrolled_at_once()
    {
        TextField field = new(TextData.Literal("Name"));
        ScrollView list = new() { Place = Place.Fill(0, 400, 0, 0), Content = new Element { Height = 9000 } };
        _ground.Children.Add(new Pressable { Place = Place.Fill(), Press = () => Pages.Open(new Numbered(1) { Children = { field, list } }) });
        _player.Wait(0.02);
        _player.Press(_window.Centre, then: 0.1);
        field.Focus();
        // The second half of the double press lands on the list and must not take the focus from
        // the field, or the typed text would be lost.
        _player.Press(_window.Centre, then: 0.02);
        _player.Type("Kites");
        _player.Stage.Input.WheelTurned(0, -1);
        _player.Wait(0.2);
        Assert.Equal("Kites", field.Text);
        // The wheel must already reach the list, though the page opened only moments ago.
        Assert.True(list.Offset.Y > 100);
    }

    /// <summary>
    /// Waits after each page so that it has arrived, then selects its Field; tests rely on that
    /// selection to see whether it returns.
    /// </summary>
    private Numbered[] OpenThree()
    {
        Numbered[] pages = [new(1), new(2), new(3)];
        foreach (Numbered page in pages)
        {
            Pages.Open(page);
            _player.Wait(0.5);
            _player.Stage.Input.Selected = page.Field;
        }
        return pages;
    }

    private void Leave(Numbered page, string way)
    {
        switch (way)
        {
            case "button": _player.Press(page.Back); break;
            case "Escape": _player.Escape(); break;
            // The mouse's way back arrives at the stage as the key Key.Back.
            case "mouse": _player.Stage.Input.KeyDown(Key.Back, KeyModifiers.None); break;
            default: _player.Swipe(new(200, 900), new(700, 900)); break;
        }
        // Long enough for a page to leave, or to show that it stays.
        _player.Wait(0.5);
    }

    /// <summary>
    /// Sends the pointer straight to the stage's input, without any time between pressing and
    /// releasing. Input counts in pixels, so the point on the canvas is converted first.
    /// </summary>
    private void Press(System.Numerics.Vector2 at)
    {
        System.Numerics.Vector2 pixels = _player.Stage.ToPixels(at);
        _player.Stage.Input.PointerPressed(pixels.X, pixels.Y);
        _player.Stage.Input.PointerReleased(pixels.X, pixels.Y);
        _player.Wait(0.02);
    }

    /// <summary>
    /// Leads the player as a lesson does, with LeaveAll settable so that a test can try both cases.
    /// </summary>
    private sealed class Lesson : Element, ILeads
    {
        public Lesson() => Place = Place.Fill();

        public bool IsLeading => true;

        public Action? LeaveAll { get; set; }
    }

    private class Numbered : Page
    {
        public Numbered(int number)
        {
            ScreenBar bar = new(TextData.Literal($"Page {number}"), Close);
            // The button may be hidden at this point, as the page isn't on the stage yet.
            Back = bar.Find<IconButton>(withHidden: true)!;
            Children = [bar, Field];
        }

        public IconButton Back { get; }

        public Button Field { get; } = new(TextData.Literal("Something")) { Position = new(100, 400), Press = static () => { } };
    }

    private sealed class Unsaved() : Numbered(1)
    {
        /// <summary>
        /// Gives true for _leave and false for _stay, and the page stays open on false.
        /// </summary>
        protected override Task<bool> MayClose() =>
            new GenericModalPopup(TextData.Literal("Unsaved")).AddConfirmAction(_leave).AddCancelAction(_stay).Ask(this);
    }

    private sealed class Choice : Page<string>
    {
        /// <summary>
        /// Answer both completes the task from Pages.Open and closes the page.
        /// </summary>
        public Choice(string answer) => Children = [new Button(TextData.Literal(answer)) { Position = new(100, 400), Press = () => Answer(answer) }];
    }
}
