/*
 * Checks how pages are dragged, thrown and let go. The page helper attaches a Draggable that moves
 * its element and notes in a shared list where it went, and the drag helper plays a sideways
 * gesture through the stage's input. Nothing removes a page that has gone, so the tests can look
 * at where it was left.
 */
using System.Numerics;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Motion;

namespace Zarn.Engine.Tests;

public sealed class DraggableTests : IDisposable
{
    private readonly TestStage _test = new();
    private readonly List<string> _went = [];

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// On a page 1080 wide a fifth is 216, so 200 springs back and 230 leaves. A way of 120 is too
    /// short by itself, but released after 0.02 seconds it counts as a throw.
    /// </summary>
    [Theory]
    [InlineData(200, 1, "")]
    [InlineData(230, 1, "page right")]
    [InlineData(-300, 1, "")]
    [InlineData(120, 0.02f, "page right")]
    public void A_dragged_page_leaves_after_a_fifth_of_its_way_or_when_it_is_thrown(float by, float seconds, string went)
    {
        Element page = _test.Show(Page("page", rightOnly: true));
        _test.Step();
        // Runs while the pointer is still down: the page follows to the right, but stays at 0 when
        // it is pulled to the left.
        Drag(by, seconds, () => Assert.Equal(Math.Max(0, by), page.Position.X));
        Assert.Equal(went, string.Join(", ", _went));
        _test.Run(0.5f);
        Assert.Equal(went.Length > 0 ? by : 0, page.Position.X);
    }

    [Fact]
    public void The_innermost_thing_that_can_go_that_way_is_dragged()
    {
        ScrollView list = new() { Place = Place.Fill(), Content = new Element { Height = 9000 } };
        Element tabs = Page("tabs", rightOnly: false);
        tabs.Children.Add(list);
        Element page = _test.Show(Page("page", rightOnly: true));
        page.Children.Add(tabs);
        // A second Draggable on the same page, for downward drags only. It has a fixed position
        // and ignores new ones, so only its note in the list shows that it was chosen.
        page.Add(new Draggable(() => default, static _ => { }) { Way = static side => side.Y > 0 ? 1000 : 0, GoesOn = _ => _went.Add("sheet down") });
        _test.Step();
        // Left is taken by the inner tabs. Right is closed to them, so the page around them takes
        // it.
        Drag(-600, 1);
        Drag(600, 1);
        _test.Drag(new(500, 900), new(500, 500));
        Assert.True(list.Offset.Y > 0);
        // Back at its top the list can't scroll further that way, so the downward drag passes to
        // the sheet.
        list.Offset = default;
        _test.Drag(new(500, 500), new(500, 900));
        Assert.Equal(["tabs left", "page right", "sheet down"], _went);
    }

    [Fact]
    public void A_window_out_of_sight_holds_on_to_nothing()
    {
        Element page = _test.Show(Page("page", rightOnly: true));
        _test.Step();
        _test.Stage.Input.PointerPressed(500, 500);
        _test.Stage.Input.PointerMoved(600, 500);
        _test.Step();
        // No release is ever sent. Minimising must end the drag by itself, or the move to 900
        // would pull the page 400 along.
        _test.Window.IsMinimised = true;
        _test.Step();
        _test.Window.IsMinimised = false;
        _test.Stage.Input.PointerMoved(900, 500);
        _test.Run(0.5f);
        Assert.Equal(0, page.Position.X);
        Assert.Empty(_went);
    }

    [Fact]
    public void A_throw_can_only_shorten_a_motion()
    {
        // At a speed of 500, a way of 1000 would take 2 seconds, so the given motion stays as it
        // is. At 10,000, a way of 500 would take 0.05 seconds, yet the result doesn't drop below
        // 0.1.
        Assert.Equal(Motions.Screen, new Throw(Vector2.UnitX, 500).Over(1000, Motions.Screen));
        Assert.InRange(new Throw(Vector2.UnitX, 10_000).Over(500, Motions.Screen).Seconds, 0.1f, 0.25f);
    }

    private Element Page(string name, bool rightOnly)
    {
        Element page = new() { Place = Place.Fill() };
        page.Add(new Draggable(() => page.Position, at => page.Position = at)
        {
            Way = side => side.Y != 0 || side.X > 0 != rightOnly ? 0 : page.Width,
            GoesOn = thrown => _went.Add($"{name} {(thrown.Towards.X > 0 ? "right" : "left")}"),
        });
        return page;
    }

    /// <summary>
    /// The pointer jumps the whole way in one frame and then rests for the given seconds, so a
    /// short time makes a throw and a long one a plain release.
    /// </summary>
    private void Drag(float by, float seconds, Action? held = null)
    {
        _test.Stage.Input.PointerPressed(500, 500);
        _test.Step();
        _test.Stage.Input.PointerMoved(500 + by, 500);
        _test.Step();
        held?.Invoke();
        _test.Run(seconds);
        _test.Stage.Input.PointerReleased(500 + by, 500);
        _test.Step();
    }
}
