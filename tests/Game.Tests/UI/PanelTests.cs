/*
 * Plays panels, menus, a sheet and toasts on a stage and checks what a press, swipe, key or resize
 * does to them. Tests put elements on the stage through Player, act on them and read the result
 * from the elements or from _pressed, where rows and menu entries write what was pressed. Player's
 * own presses, swipes and resizes also run the stage for a while, so their waits add to the
 * explicit ones when times are worked out.
 */
using System.Numerics;
using Zarn.Engine.Layout;
using Zarn.Engine.Windows;
using Zarn.UI.Buttons;
using Zarn.UI.Overlays;
using Zarn.UI.Panels;

namespace Zarn.Game.Tests.UI;

/// <summary>Panels above a list: what can still be pressed beside them, and how they scroll.</summary>
public sealed class PanelTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance for each test, so stage and list start fresh.
    /// </summary>
    private readonly Player _player = new();
    private readonly List<string> _pressed = [];

    /// <summary>
    /// Player asserts here that no error was logged, so a test can still fail after its last
    /// assert.
    /// </summary>
    public void Dispose() => _player.Dispose();

    [Fact]
    public void Beside_a_floating_panel_that_lets_input_through_the_screen_can_be_pressed_and_scrolled()
    {
        // A row gets its title in Fill, not in Make, so its index is what a press reports.
        RowList list = _player.Show(new RowList { Place = Place.Fill(), Make = _ => MakeRow(), Fill = static (row, index) => ((ListRow)row).Title = TextData.Value(index), Count = 1000 });
        FloatingPanel panel = OpenBeside(3);

        _player.Press(panel.Find<Button>()!);
        // The panel stands at row 3: a press there reaches the row and leaves the panel open,
        // while one on row 9 reaches its row and closes it. The button inside adds nothing to
        // _pressed.
        _player.Press(RowAt(3));
        Assert.True(panel.IsOpen);
        _player.Press(RowAt(9));
        Assert.False(panel.IsOpen);
        Assert.Equal(["3", "9"], _pressed);

        panel = OpenBeside(3);
        // The finger goes 600 up in five steps. The list must follow for more than 500, and the
        // row where the swipe began must not count as pressed.
        _player.Swipe(new(1000, 1500), new(1000, 900));
        Assert.False(panel.IsOpen);
        Assert.True(list.Offset.Y > 500);
        Assert.Equal(2, _pressed.Count);

        FloatingPanel OpenBeside(int row)
        {
            FloatingPanel opened = new(new Button(TextData.Literal("Inside")) { Height = 100 }, 300) { LetsThrough = true };
            opened.Open(list.ViewOf(row)!);
            _player.Wait(0.1);
            return opened;
        }

        // The height is read at the time of the call, so the row must have a view by then.
        Vector2 RowAt(int row) => new(1000, list.ViewOf(row)!.CanvasArea.Centre.Y);
    }

    [Fact]
    public void What_opens_beside_a_button_goes_along_when_the_window_changes()
    {
        Button button = _player.Show(new Button(TextData.Literal("Open")) { Place = Place.AtRight(40, 400, 200, 100) });
        Element menu = new() { Height = 300 }, panel = new() { Height = 300 };
        new FloatingPanel(menu, 200).Open(button);
        new ButtonPanel(panel, 200).Open(button);
        _player.Resize(1600, 900);
        _player.Wait(1);
        // The button's edge is read after the resize, so the test holds wherever the layout has
        // moved it.
        Assert.Equal((button.CanvasArea.Left, button.CanvasArea.Left), (menu.CanvasArea.Left, panel.CanvasArea.Left));
    }

    [Fact]
    public void A_double_press_opens_a_panel_at_the_pressed_button_and_the_next_press_closes_it()
    {
        ButtonPanel? panel = null;
        Button button = _player.Show(new Button(TextData.Literal("Open")) { Place = Place.At(40, 40, 300, 100) });
        button.Pressed += () => (panel = new ButtonPanel(new Element { Height = 300 }, 600)).Open(button);
        Vector2 at = new(90, 90);
        _player.Press(at, then: 0.1);
        _player.Press(at, then: 0.1);
        // This third press begins about 0.24 s after the first and 30 to its left, and still must
        // not close the panel. Only the one after the full wait does.
        _player.Press(at + new Vector2(-30, 0));
        Assert.True(panel!.IsOpen);
        _player.Press(at);
        Assert.False(panel.IsOpen);
    }

    [Fact]
    public void What_opens_by_keyboard_hears_the_first_Enter()
    {
        Action open = static () => { };
        // The lambda reads open at each press. Passing open itself would bind the empty action for
        // good.
        Button button = _player.Show(new Button(TextData.Literal("Open")) { Place = Place.At(40, 40, 300, 100), Press = () => open() });
        ButtonPanel panel = new(new Column { Children = [new ListRow(TextData.Literal("Settings")) { Press = () => _pressed.Add("settings") }] }, 600);
        GenericModalPopup message = new GenericModalPopup(TextData.Literal("Message")).AddCancelAction(Texts.Button_Close, () => _pressed.Add("close"));
        _player.Tab();
        // In each round the first Enter opens and the second answers. Tab was pressed only once,
        // so the button must hear Enter again after each closing.
        foreach (Action menu in (Action[])[() => OpenMenu(isTicked: false), () => OpenMenu(isTicked: true), () => message.Open(), () => panel.Open(button)])
        {
            open = menu;
            _player.Enter();
            _player.Wait(0.5);
            _player.Enter();
            _player.Wait(0.5);
        }
        Assert.Equal(["first", "ticked", "close", "settings"], _pressed);

        void OpenMenu(bool isTicked) => new FloatingMenu()
            .AddAction(TextData.Literal("First"), () => _pressed.Add("first"))
            .AddAction(TextData.Literal("Second"), () => _pressed.Add("ticked"), ticked: isTicked)
            .Open(button);
    }

    [Fact]
    public void A_sheet_holds_a_list_of_any_length_and_fills_only_its_visible_rows()
    {
        int filled = 0;
        RowList list = new() { Make = _ => new Element { Height = 100 }, Fill = (_, _) => filled++, KeepsDrags = true };
        Sheet sheet = new(new Element { Height = 136 }, list) { LowestTop = 128, PaceOver = static way => way / 5000 };
        list.Count = 50_000;
        sheet.Open();
        _player.Wait(0.1);
        // After 0.1 s the sheet is still on its way. A second later the list rests at 264, which
        // is LowestTop plus the height of the element above it.
        Assert.InRange(sheet.Children[1].CanvasArea.Top, 200, 1800);
        _player.Wait(1);

        Assert.Equal(128 + 136, list.CanvasArea.Top, 0.1f);
        _player.Resize(540, 1200);
        Assert.Equal(128 + 136, list.CanvasArea.Top, 0.1f);
        _player.Resize(540, 960);
        list.SnapToBottom();
        Assert.NotNull(list.ViewOf(49_999));
        // Opening, two resizes and the jump to the end together fill at most 60 of 50,000 rows.
        Assert.InRange(filled, 17, 60);
        // A swipe on the list pulls only the list beyond its end, and doesn't close the sheet.
        list.SnapToTop();
        _player.Swipe(new(540, 500), new(540, 1500));
        Assert.True(sheet.IsOpen);
        // 180 lies between the sheet's top at 128 and the list's at 264, so this drag begins above
        // the list and closes the sheet.
        _player.Swipe(new(540, 180), new(540, 1500));
        Assert.False(sheet.IsOpen);
    }

    [Fact]
    public void A_new_message_replaces_the_last_toast_and_its_time_begins_anew()
    {
        for (int i = 1; i <= 3; i++)
        {
            new Toast(new Element(), "Juno", $"Message {i}").Show();
            _player.Wait(3);
            Assert.Equal([$"Message {i}"], _player.Stage.Root.FindAll<Toast>().SelectMany(static toast => toast.FindAll<Engine.Text.Label>()).Select(static label => label.Text).Where(static text => text != "Juno"));
        }
        // Its time stands still while nobody can read it.
        MemoryWindow window = (MemoryWindow)_player.Stage.Window;
        window.IsMinimised = true;
        _player.Wait(60);
        window.IsMinimised = false;
        LoadingScreen cover = new();
        // The fade isn't awaited, because the stage only moves on in the Wait that follows.
        Background.Observe(cover.FadeIn());
        _player.Wait(60);
        Background.Observe(cover.FadeOut());
        Assert.Single(_player.Stage.Root.FindAll<Toast>());
        // The last message had 3 readable seconds before the window was minimised. These 3 more
        // use up its time, though 120 s have passed in between.
        _player.Wait(3);
        Assert.Empty(_player.Stage.Root.FindAll<Toast>());
    }

    private ListRow MakeRow()
    {
        ListRow row = new(TextData.Empty);
        // The title is read when the row is pressed, since it is still empty here and Fill sets it
        // later.
        row.Pressed += () => _pressed.Add(row.Title.ToString());
        return row;
    }
}
