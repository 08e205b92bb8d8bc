/*
 * Checks which presses count when they follow each other quickly at one spot, on a simulated stage
 * whose time moves only as the tests run it. Make builds buttons that cover the spot and write
 * their name to a shared list before they do anything else, so the list tells which button heard a
 * press and in what order. PressAfter lets time pass and then presses, so its argument is the gap
 * between two presses. The test runner makes a new instance for each case, so stage and list start
 * out fresh.
 */
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;

namespace Zarn.Engine.Tests;

/// <summary>Many players press everything twice. The second press must not hit what the first one has opened.</summary>
public sealed class DoublePressTests : IDisposable
{
    /// <summary>
    /// Lies within the area that Make gives its buttons (x from 0 to 1080, y from 200 to 400), so a
    /// new button there comes to lie under the pointer.
    /// </summary>
    private static readonly Vector2 _spot = new(540, 300);

    private readonly TestStage _test = new();
    private readonly List<string> _heard = [];

    public void Dispose() => _test.Dispose();

    [Fact]
    public void Quick_presses_count_each_time_on_a_button_that_is_made_anew_by_each()
    {
        Element panel = _test.Show(new Element { Place = Place.Fill() });
        Renew();
        for (int i = 0; i < 5; i++)
            PressAfter(0.1f);
        Assert.Equal(5, _heard.Count);

        // Passes itself as the action, so each press replaces the pressed button with a new one at
        // the same place. These successors must hear quick presses, unlike a different button that
        // has been opened on top.
        void Renew() => panel.Children = [Make("plus", Renew)];
    }

    /// <summary>
    /// The second press comes after the pause, moved sideways by aside. At the same spot 0.2
    /// seconds are too short and 0.5 are enough, while 60 to the side is heard even after 0.2.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 0, "open")]
    [InlineData(0.2f, 60, "open buy")]
    [InlineData(0.5f, 0, "open buy")]
    // Pressed while a frame took that long, the first one or a later one: hardly anything new could be seen yet.
    [InlineData(0, 0, "open", 1)]
    [InlineData(0.1f, 0, "open", 1)]
    [InlineData(0.5f, 0, "open buy", 1)]
    public void What_a_press_has_put_over_itself_hears_the_next_one_only_once_it_can_be_seen(float pause, float aside, string heard, float frame = 0.01f)
    {
        _test.Show(Make("open", () => _test.Show(Make("buy"))));
        PressAfter(0.1f);
        _test.Run(pause);
        // Pressed by hand and not through PressAfter, because both the position and the length of
        // the frame that handles the press vary here.
        _test.Stage.Input.PointerPressed(_spot.X + aside, _spot.Y);
        _test.Stage.Input.PointerReleased(_spot.X + aside, _spot.Y);
        _test.Step(frame);
        Assert.Equal(heard, string.Join(' ', _heard));
    }

    [Fact]
    public void What_leads_out_of_the_game_hears_a_double_press_once()
    {
        // The button itself asks for the protection when it is pressed. It opens nothing, so a
        // second press would otherwise reach it as an ordinary one.
        _test.Show(Make("page", _test.Stage.Input.IgnoreSecondPress));
        PressAfter(0.1f);
        PressAfter(0.1f);
        Assert.Single(_heard);
        PressAfter(0.5f);
        Assert.Equal(2, _heard.Count);
    }

    [Fact]
    public void Impatient_presses_are_heard_again_in_the_end()
    {
        _test.Show(Make("open", () => _test.Show(Make("buy"))));
        // With 0.21 seconds between presses, the second to fourth are swallowed, though the fourth
        // comes 0.63 seconds after the first. The fifth must get through, or a player who keeps
        // pressing would be locked out.
        for (int i = 1; i <= 5; i++)
        {
            PressAfter(0.21f);
            Assert.Equal(i < 5 ? 1 : 2, _heard.Count);
        }
    }

    [Fact]
    public void A_switch_takes_a_double_press_for_one_and_a_way_back_leads_through_several_screens()
    {
        _test.Show(Make("switch", isSwitch: true));
        PressAfter(0.1f);
        PressAfter(0.1f);
        PressAfter(0.9f);
        Assert.Equal(2, _heard.Count);

        // The screens are stacked, so "third" lies on top, and each button destroys its own screen
        // and uncovers the one below. Four quick presses close three screens. The fourth lands on
        // "menu", which doesn't lead back and so must not hear it.
        foreach (string screen in (string[])["menu", "first", "second", "third"])
            _test.Show(MakeScreen(screen));
        _heard.Clear();
        _test.Run(1);
        for (int i = 0; i < 4; i++)
            PressAfter(0.1f);
        Assert.Equal(["third", "second", "first"], _heard);

        Element MakeScreen(string name)
        {
            Element screen = new() { Place = Place.Fill(), CatchesInput = true, Behaviours = [new FocusScope()] };
            screen.Children = [Make(name, screen.Destroy, leadsBack: name != "menu")];
            return screen;
        }
    }

    [Fact]
    public void A_list_that_has_just_opened_can_be_flicked_at_once_and_again()
    {
        ScrollView list = new() { Place = Place.Fill(), Content = new Pressable { Height = 90_000, Press = () => _heard.Add("row") } };
        _test.Show(Make("open", () => _test.Show(list)));
        PressAfter(0.1f);
        // A drag of 200 must move the list by more than 100 right after it has opened, and none of
        // the drags may count as a press on the row.
        for (int i = 0; i < 3; i++)
        {
            float before = list.Offset.Y;
            _test.Drag(_spot, _spot - new Vector2(0, 200));
            Assert.True(list.Offset.Y > before + 100);
        }
        Assert.Equal(["open"], _heard);
    }

    [Fact]
    public void Rows_that_the_wheel_brings_under_the_pointer_can_be_pressed_at_once()
    {
        Pressable[] rows = [.. Enumerable.Range(0, 50).Select(row => new Pressable { Height = 100, Press = () => _heard.Add($"{row}") })];
        _test.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Place = Place.Top(), Children = [.. rows] } });
        PressAfter(0.1f);
        _test.Stage.Input.WheelTurned(0, -1);
        PressAfter(0.2f);
        // The rows differ in name, so two distinct names prove that the wheel moved another row
        // under the pointer and that it heard the press only 0.2 seconds later.
        Assert.Equal(2, _heard.Distinct().Count());
    }

    private void PressAfter(float pause)
    {
        _test.Run(pause);
        _test.Press(_spot);
    }

    private Pressable Make(string name, Action? then = null, bool isSwitch = false, bool leadsBack = false) => new()
    {
        Place = Place.At(0, 200, 1080, 200),
        IsSwitch = isSwitch,
        LeadsBack = leadsBack,
        Press = () =>
        {
            _heard.Add(name);
            then?.Invoke();
        },
    };
}
