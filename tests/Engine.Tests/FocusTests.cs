/*
 * Checks where the keyboard focus goes when pages and popups open, close or cover each other, and
 * what Tab, the arrows, Enter and Space do. Each test makes its own stage, shows elements on it,
 * sends keys to its input state and then reads which element is selected. Keys and changes of
 * visibility are followed by steps of the stage, because some results appear only in a later
 * frame. The small classes at the end mark elements as the main button, as a list row or as a
 * screen beside another one.
 */
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests;

public sealed class FocusTests
{
    [Fact]
    public void The_focus_stays_in_the_topmost_layer_and_returns_when_that_closes()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable below = test.Show(new Pressable()), onPage = new(), onPopup = new();
        input.Selected = below;
        Element page = test.Show(new Element { Behaviours = [new FocusScope()], Children = [onPage] });
        // Showing an element with a FocusScope takes the focus from what lies below at once,
        // without a step.
        Assert.Null(input.Selected);
        input.Selected = onPage;

        FocusScope scope = new();
        Element popup = test.Show(new Element { Layer = 5, Behaviours = [scope], Children = [onPopup] });
        input.Selected = onPopup;
        // The page that the popup covers is hidden and shown again. The focus stays in the popup.
        page.Active = false;
        page.Active = true;
        Assert.Same(onPopup, input.Selected);
        // Only the scope is removed and the popup itself stays, so it is the end of the scope that
        // hands the focus back.
        popup.Remove(scope);
        Assert.Same(onPage, input.Selected);
        below.Active = false;
        test.Step();
        // The element to return to is hidden at this moment, so nothing is selected. The focus
        // must still be remembered, as it comes back once the element is shown again.
        page.Destroy();
        Assert.Null(input.Selected);
        below.Active = true;
        test.Step();
        Assert.Same(below, input.Selected);
    }

    [Fact]
    public void The_focus_finds_its_way_back_through_pages_that_cover_each_other()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable[] chosen = [.. Enumerable.Range(0, 3).Select(_ => new Pressable())];
        // The first page is the ground and has no scope. The others each have one, so the loop
        // back, which ends before index 0, can rely on finding it.
        Element[] pages = [.. chosen.Select((button, page) => new Element { Behaviours = page == 0 ? [] : [new FocusScope()], Children = [button] })];
        for (int i = 0; i < pages.Length; i++)
        {
            test.Show(pages[i]);
            input.Selected = chosen[i];
            if (i > 0)
                pages[i - 1].Active = false;
            test.Step();
        }
        for (int i = pages.Length - 1; i > 0; i--)
        {
            // The scope ends while the page below is still hidden, so the focus can't return at
            // once. It has to arrive within the two steps after that page is shown, with the
            // closing page still there.
            pages[i].Remove(pages[i].Get<FocusScope>()!);
            pages[i - 1].Active = true;
            test.Step();
            test.Step();
            Assert.Same(chosen[i - 1], input.Selected);
            pages[i].Destroy();
        }
    }

    [Fact]
    public void The_focus_returns_to_the_successor_of_an_element_that_was_rebuilt_while_covered()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Element screen = test.Show(new Element { Place = Place.Fill(), Children = [MakeRow()] });
        test.Step();
        input.KeyDown(Key.Tab, KeyModifiers.None);
        test.Step();
        Assert.Same(screen.Children[0], input.Selected);

        Element page = test.Show(new Element { Behaviours = [new FocusScope()], Children = [MakeRow()] });
        test.Step();
        screen.Active = false;
        test.Step();
        // The row that had the focus is replaced while its screen is hidden. The final check
        // compares with the new instance, so remembering only the old object would not be enough.
        screen.Children = [MakeRow()];
        test.Step();
        screen.Active = true;
        page.Destroy();
        test.Step();
        test.Step();
        Assert.Same(screen.Children[0], input.Selected);

        static Pressable MakeRow() => new() { Place = Place.At(0, 0, 100, 100), Press = static () => { } };
    }

    /// <summary>In one frame a page closes, a popup opens, and the element that the page covered is shown again.</summary>
    [Fact]
    public void The_focus_does_not_return_to_an_element_that_is_still_covered()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable below = new();
        Element covered = test.Show(new Element { Children = [below] });
        input.Selected = below;
        Element page = test.Show(new Element { Behaviours = [new FocusScope()] });
        covered.Active = false;
        test.Step();
        page.Destroy();
        // The popup opens before the covered element is shown again, so when that one becomes
        // active, a newer scope already lies over it.
        Element popup = test.Show(new Element { Behaviours = [new FocusScope()] });
        covered.Active = true;
        test.Step();
        Assert.Null(input.Selected);
        popup.Destroy();
        // No step comes before this check: the focus that the first page took must pass on through
        // the popup and return as soon as that closes.
        Assert.Same(below, input.Selected);
    }

    [Fact]
    public void Tab_follows_the_reading_order_and_the_arrows_stay_within_a_group()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        // The name is both label and evidence, since the walks below compare names only.
        Element Button(string name, float x, float y, bool isMain = false) =>
            new Control(isMain) { Name = name, Place = Place.At(x, y, 100, 80), Press = static () => { } };
        // The grid sets the places of its cards, so they are all made at 0, 0. With three columns,
        // the card below card 2 is card 5.
        Grid grid = new() { Place = Place.At(0, 200, 400, 400), Columns = 3, Cell = new(100, 100), Children = [.. Enumerable.Range(1, 6).Select(i => Button($"card {i}", 0, 0))] };
        ScrollView list = new()
        {
            Place = Place.At(0, 700, 1000, 500),
            Content = new Column { Children = [.. Enumerable.Range(1, 9).Select(i => new Listed { Name = $"row {i}", Height = 200, Press = static () => { } })] },
        };
        // Elements are drawn in another order than Tab goes through them.
        test.Show(new Element
        {
            Place = Place.Fill(),
            Children = [list, grid, Button("go", 0, 1500, isMain: true), Button("bell", 900, 10), Button("back", 0, 0), new TextInput(TextStyle.Body) { Name = "name", Place = Place.At(0, 1300, 400, 80) }],
        });
        test.Step();

        // The main button comes first although it lies at the bottom, then the rest from top to
        // bottom. Grid and list are one stop each, so Tab goes from card 1 to row 1. After the
        // text field it starts over, and Shift+Tab goes back.
        Assert.Equal("go back bell card_1 row_1 name go name", Walk("Tab Tab Tab Tab Tab Tab Tab Shift+Tab"));
        // Clearing the selection makes the next walk begin at the main button again.
        input.Selected = null;
        Assert.Equal("go back bell back", Walk("Tab Tab Right Left"));
        input.Selected = null;
        Assert.Equal("go back bell card_1 card_2 card_5 card_4 row_1 row_2 row_3 row_4", Walk("Tab Tab Tab Tab Right Down Left Tab Down Down Down"));
        test.Run(0.5f);
        Area row = ((Element)input.Selected!).AreaIn(list);
        // Row 4 begins at 600 in a list that shows 500, so the list must have scrolled. A top
        // between 0 and 300 means that the row, 200 high, is wholly in view.
        Assert.InRange(row.Top, 0, 300);
        Walk("End");
        test.Run(0.5f);
        Assert.Equal(list.Range.Y, list.Offset.Y);

        // Presses the keys one after the other, each followed by a step, and returns the names
        // reached. Spaces within a name become underscores because spaces separate the names in
        // the result.
        string Walk(string keys) => string.Join(' ', keys.Split(' ').Select(key =>
        {
            input.KeyDown(Enum.Parse<Key>(key.Split('+')[^1]), key.StartsWith("Shift", StringComparison.Ordinal) ? KeyModifiers.Shift : KeyModifiers.None);
            test.Step();
            return ((Element)input.Selected!).Name.Replace(' ', '_');
        }));
    }

    /// <summary>A row at the left opens a page at the right, which another row's page may replace.</summary>
    [Fact]
    public void Tab_goes_from_the_right_screen_into_the_left_one_and_goes_on_there_when_the_right_one_is_left()
    {
        using TestStage test = new(3400, 1920);
        InputState input = test.Stage.Input;
        Element Button(string name, float x, float y) => new Control(false) { Name = name, Place = Place.At(x, y, 100, 80), Press = static () => { } };
        // Takes up x from 400 to 1680, and the pages opened later begin at 1720, so the two stand
        // side by side without overlapping.
        test.Show(new Beside { Place = Place.At(400, 0, 1280, 1920), Children = [Button("tab", 0, 0), Button("row", 0, 500), Button("next_row", 0, 900)] });
        test.Step();
        Assert.Equal("tab row", Walk("Tab Tab"));

        (Element page, FocusScope scope) = OpenPage();
        Assert.Equal("close buy close", Walk("Tab Down Up"));
        // The arrows don't cross over to the other screen, though it lies directly to the left.
        Assert.Equal("close close", Walk("Left Right"));
        // Tab leaves the right screen after its last button, passes through the whole left one
        // from its start, and comes back.
        Assert.Equal("buy tab row next_row close", Walk("Tab Tab Tab Tab Tab"));
        Assert.Equal("next_row", Walk("Shift+Tab"));

        (Element other, FocusScope otherScope) = OpenPage();
        // The second page is already open when the first one closes. The first was opened from
        // "row", but its end must not pull the focus back there.
        page.Remove(scope);
        page.Destroy();
        Assert.Equal("close", Walk("Tab"));
        Element popup = test.Show(new Element { Layer = 5, Behaviours = [new FocusScope()], Children = [Button("yes", 1600, 900)] });
        Assert.Equal("yes yes", Walk("Tab Tab"));
        popup.Destroy();
        Assert.Equal("close", Selected());
        other.Remove(otherScope);
        // The second page was opened while "next_row" had the focus, so that is where the focus
        // goes when its scope ends.
        Assert.Equal("next_row", Selected());

        (Element, FocusScope) OpenPage()
        {
            // With Holds false, Tab may leave the page. The popup above keeps the default, and
            // there Tab stays on its only button.
            FocusScope focus = new() { Holds = false };
            return (test.Show(new Beside { Place = Place.At(1720, 0, 1280, 1920), Behaviours = [focus], Children = [Button("close", 0, 0), Button("buy", 0, 1700)] }), focus);
        }

        string? Selected() => (input.Selected as Element)?.Name;

        string Walk(string keys) => string.Join(' ', keys.Split(' ').Select(key =>
        {
            input.KeyDown(Enum.Parse<Key>(key.Split('+')[^1]), key.StartsWith("Shift", StringComparison.Ordinal) ? KeyModifiers.Shift : KeyModifiers.None);
            test.Step();
            return Selected();
        }));
    }

    [Fact]
    public void Keys_press_the_element_that_the_keyboard_has_reached_and_never_the_one_last_clicked()
    {
        using TestStage test = new();
        int bought = 0, next = 0;
        Pressable buy = test.Show(new Pressable { Place = Place.At(0, 0, 100, 100), Press = () => bought++ });
        test.Show(new Pressable { Place = Place.At(0, 200, 100, 100), Press = () => next++ });
        test.Step();
        test.Press(buy);
        // Within this method Key is the local function, so the enum's values are reached through
        // Input.Key.
        Key(Input.Key.Enter);
        Key(Input.Key.Space);
        // The one purchase comes from the click. Enter and Space must not repeat it, because a
        // clicked button isn't one that the keyboard has reached.
        Assert.Equal((1, 0), (bought, next));
        // Tab goes on from the clicked button.
        Key(Input.Key.Tab);
        Key(Input.Key.Space);
        Assert.Equal((1, 1), (bought, next));

        void Key(Key key)
        {
            test.Stage.Input.KeyDown(key, KeyModifiers.None);
            test.Step();
        }
    }

    [Fact]
    public void The_keyboard_stays_in_a_list_whose_rows_change_and_leaves_it_at_its_ends()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable tab = test.Show(new Pressable { Place = Place.At(0, 0, 100, 50), Press = static () => { } });
        // Assigned first because the rows' press action captures this variable before the list has
        // been made.
        RowList? list = null;
        list = test.Show(new RowList
        {
            Place = Place.At(0, 100, 1000, 400),
            Make = _ => new Pressable { Height = 100, Press = Choose },
            Fill = static (view, index) => view.Name = $"row {index}",
        });
        list.Count = 20;
        test.Step();

        // Tab selects the button above, the first Down enters the list at row 0 and the second
        // reaches row 1.
        Type(Key.Tab, Key.Down, Key.Down);
        Assert.Equal("row 1", Selected());
        // The press cuts the list to three rows. Row 1 is still among them and must keep the
        // focus.
        Type(Key.Enter);
        Assert.Equal("row 1", Selected());
        Type(Key.Enter, Key.Up);
        Assert.Equal("row 0", Selected());
        // From row 0, Up has no row left to go to and so leaves the list for the button above it.
        Type(Key.Up);
        Assert.Same(tab, input.Selected);

        // A view whose row leaves at the top is used again for the next row at the bottom, so the views aren't in the order of the rows.
        list.Count = 20;
        list.Offset = new(0, 150);
        list.Offset = new(0, 250);
        // At offset 250 row 2 is half visible, and it is the first row that Tab accepts.
        Type(Key.Tab);
        Assert.Equal("row 2", Selected());
        // Row 2's middle is out of sight. Down goes to the next row, not to the next view.
        list.Offset = new(0, 260);
        Type(Key.Down);
        Assert.Equal("row 3", Selected());
        // Row 6's lower end is out of sight, so the row below has no view yet.
        list.Offset = new(0, 280);
        input.Selected = (ISelectable)list.ViewOf(6)!;
        // The first Down finds no view to select, so time is given for the list to move. The
        // second one then reaches row 7. Had the first already got there, this one would go past
        // it.
        Type(Key.Down);
        test.Run(0.5f);
        Type(Key.Down);
        Assert.Equal("row 7", Selected());

        // Pressing a row shortens the list.
        void Choose() => list!.Count = 3;

        string? Selected() => (input.Selected as Element)?.Name;

        // Two steps per key, so that a change of the rows made by a press is taken in before the
        // next key.
        void Type(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                input.KeyDown(key, KeyModifiers.None);
                test.Step();
                test.Step();
            }
        }
    }

    [Fact]
    public void After_scrolling_the_arrows_continue_from_the_visible_rows()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Column rows = new() { Place = Place.Top(), Children = [.. Enumerable.Range(0, 20).Select(static row => new Listed { Name = $"{row}", Height = 100, Press = static () => { } })] };
        test.Show(new ScrollView { Place = Place.At(0, 100, 1000, 400), Content = rows });
        test.Step();

        // End scrolls to offset 1600, where rows 16 to 19 show. Row 0 still has the focus but is
        // out of sight, so Down selects the first visible row and not row 1.
        Type(Key.Tab, Key.End, Key.Down);
        Assert.Equal("16", ((Element)input.Selected!).Name);
        // Back at the top rows 0 to 3 show, and Up enters them from below at row 3.
        Type(Key.Home, Key.Up);
        Assert.Equal("3", ((Element)input.Selected!).Name);

        void Type(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                input.KeyDown(key, KeyModifiers.None);
                // Half a second lets the scrolling finish, so that the next key meets the final
                // rows.
                test.Run(0.5f);
            }
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_keyboard_goes_on_from_where_a_press_has_taken_its_button_away(bool isDestroyed)
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable Button(string name, float y, Action press) => test.Show(new Pressable { Name = name, Place = Place.At(0, y, 100, 80), Press = press });
        int other = 0;
        Button("top", 0, () => other++);
        // Set later, because the press action needs the variable that the call below assigns.
        Pressable buy = null!;
        buy = Button("buy", 800, Buy);
        Button("next", 1000, () => other++);
        test.Step();
        // Goes to "top", then to "buy", and presses it, which makes the button vanish while it has
        // the focus.
        Type(Key.Tab, Key.Tab, Key.Enter);
        // A second Enter right after the first one was meant for the button that is gone.
        Type(Key.Enter);
        Assert.Equal((null, 0), (input.Selected, other));
        test.Run(0.5f);
        // Later, Enter goes on to the next button, as Tab does.
        Type(isDestroyed ? Key.Tab : Key.Enter);
        Assert.Equal(("next", 0), ((input.Selected as Element)?.Name, other));

        void Buy()
        {
            if (isDestroyed)
                buy.Destroy();
            else
                buy.Active = false;
        }

        void Type(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                input.KeyDown(key, KeyModifiers.None);
                test.Step();
            }
        }
    }

    /// <summary>As after a search: the player wants what was found, and not the field again.</summary>
    [Fact]
    public void The_arrows_lead_on_from_a_text_field_that_was_submitted()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable above = test.Show(new Pressable { Place = Place.At(0, 0, 100, 80), Press = static () => { } });
        TextInput search = test.Show(new TextInput(TextStyle.Body) { Place = Place.At(0, 100, 400, 80) });
        Pressable found = test.Show(new Pressable { Place = Place.At(0, 200, 100, 80), Press = static () => { } });
        test.Step();
        foreach ((Key arrow, Pressable next) in ((Key, Pressable)[])[(Key.Down, found), (Key.Up, above)])
        {
            // Each round starts in the field again, because the previous arrow has left it. Enter
            // submits, and the arrow must then reach the neighbour in its direction.
            search.Focus();
            test.Step();
            foreach (Key key in (Key[])[Key.Enter, arrow])
            {
                input.KeyDown(key, KeyModifiers.None);
                test.Step();
            }
            Assert.Same(next, input.Selected);
        }
    }

    [Fact]
    public void A_question_gets_the_keyboard_focus_but_an_early_Enter_does_not_answer_it()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        int bought = 0;
        Pressable shelf = test.Show(new Pressable { Place = Place.At(0, 0, 100, 100), Press = Ask });
        test.Step();
        test.Press(shelf);
        test.Run(0.1f);
        // The question was opened with the pointer, so none of its buttons is selected.
        Assert.Null(input.Selected);
        // Closes the question, which was shown last and so is the last child of the root. The next
        // part opens it by keyboard.
        test.Stage.Root.Children[^1].Destroy();

        Type(Key.Tab, Key.Enter);
        test.Run(0.1f);
        // This Enter comes about a tenth of a second after the one that opened the question. By
        // then the main button is selected, although it is second in the list, but it must not be
        // pressed yet.
        Type(Key.Enter);
        Assert.Equal("buy", (input.Selected as Element)?.Name);
        Assert.Equal(0, bought);
        test.Run(0.5f);
        Type(Key.Enter);
        Assert.Equal(1, bought);

        // The question fades in, so its buttons can't be reached in the first frames.
        void Ask() => test.Show(new Element
        {
            Layer = 5,
            Behaviours = [new FocusScope { Asks = true }],
            Children = [new Control(false) { Place = Place.At(0, 200, 100, 100), Press = static () => { } }, new Control(true) { Name = "buy", Place = Place.At(200, 200, 100, 100), Press = () => bought++ }],
        }).FadeTo(1, Motions.Panel).From(0);

        void Type(params Key[] keys)
        {
            foreach (Key key in keys)
            {
                input.KeyDown(key, KeyModifiers.None);
                test.Step();
            }
            test.Step();
        }
    }

    [Fact]
    public void A_second_Enter_on_an_answer_does_not_ask_the_question_again()
    {
        using TestStage test = new();
        int asked = 0;
        test.Show(new Pressable { Place = Place.At(0, 0, 100, 100), Press = Ask });
        test.Step();
        Type(Key.Tab);
        Type(Key.Enter);
        test.Run(0.5f);
        // The first of these two Enters answers and closes the question. The focus is then back on
        // the button that asked, and the second Enter, one step later, must not press it.
        Type(Key.Enter);
        Type(Key.Enter);
        Assert.Equal(1, asked);
        // After half a second Enter counts as a new decision and asks again.
        test.Run(0.5f);
        Type(Key.Enter);
        Assert.Equal(2, asked);

        void Ask()
        {
            asked++;
            Element question = test.Show(new Element { Layer = 5, Place = Place.Fill(), CatchesInput = true, Behaviours = [new FocusScope { Asks = true }] });
            // The button is added after the question has been shown, because its action refers to
            // that variable.
            question.Children = [new Control(true) { Place = Place.At(200, 0, 100, 100), Press = question.Destroy }];
        }

        void Type(Key key)
        {
            test.Stage.Input.KeyDown(key, KeyModifiers.None);
            test.Step();
        }
    }

    [Fact]
    public void Without_a_focus_the_first_Enter_selects_the_main_button_and_the_next_one_presses_it()
    {
        using TestStage test = new();
        int begun = 0, left = 0;
        test.Show(new Control(false) { Name = "back", Place = Place.At(0, 0, 100, 100), Press = () => left++ });
        test.Step();
        // A player who goes on pressing Enter doesn't want to leave the screen that has just appeared.
        for (int i = 0; i < 3; i++)
        {
            // The only button here isn't a main one, so Enter neither selects nor presses it,
            // however often it comes.
            Enter();
            test.Run(0.5f);
        }
        Assert.Equal(0, left);

        test.Show(new Control(true) { Place = Place.At(0, 200, 100, 100), Press = () => begun++ });
        test.Step();
        // Many players press Enter twice in a row.
        Enter();
        // The first Enter only selected the button, and this one comes too soon after it to press.
        // Half a second later the third one does.
        Enter();
        Assert.Equal(0, begun);
        test.Run(0.5f);
        Enter();
        Assert.Equal(1, begun);

        // A main button that covers the first one comes next, also without a focus scope.
        int gone = 0;
        test.Show(new Element { Place = Place.Fill(), CatchesInput = true, Children = [new Control(true) { Name = "over", Place = Place.At(0, 400, 100, 100), Press = () => gone++ }] });
        test.Run(0.5f);
        // The covered button was the last one selected, so this shows that Enter leaves it alone
        // and selects the main button on top. The next Enter presses that one, and the count of
        // the covered button stays at 1.
        Enter();
        test.Run(0.5f);
        Enter();
        Assert.Equal((1, 1), (begun, gone));

        void Enter()
        {
            test.Stage.Input.KeyDown(Key.Enter, KeyModifiers.None);
            test.Step();
        }
    }

    private class Control(bool isMain) : Pressable
    {
        /// <summary>
        /// Makes this the button that Tab and Enter begin with when nothing is selected, and the
        /// one that a question offers first.
        /// </summary>
        public override bool IsNextThing => isMain;
    }

    /// <summary>
    /// Adds nothing but the interface, which lets Tab pass between this screen and another one
    /// beside it.
    /// </summary>
    private sealed class Beside : Element, IStandsBeside;

    /// <summary>
    /// A row for lists, and never a main button, so the focus doesn't begin at it by preference.
    /// </summary>
    private sealed class Listed() : Control(false), IListed;
}
