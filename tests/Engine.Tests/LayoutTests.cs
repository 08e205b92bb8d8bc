/*
 * Checks layout, masks, scrolling and pointer input with small trees shown on a TestStage. Sizes
 * and places are worked out in Step, so a test that changes the tree or the window steps again
 * before it compares areas. Input tests feed pointer and wheel events to the stage, directly or
 * through Drag and Press, and then look at offsets or count presses. Expected numbers are canvas
 * units, on a canvas of 1080 by 1920 unless the test sets another window size.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests;

public sealed class LayoutTests
{
    /// <summary>
    /// A tall window keeps 1080 units of width and gains height: 600 by 1200 gives 2160. Otherwise
    /// the height is 1920 and the width follows the window up to 1440 units. At 1099 pixels the
    /// width would be 2198 units and is held at 1440; at 1100 it reaches 2200 and the stage counts
    /// as wide.
    /// </summary>
    [Theory]
    [InlineData(540, 960, 1080, 1920)]
    [InlineData(600, 1200, 1080, 2160)]
    [InlineData(720, 960, 1440, 1920)]
    [InlineData(1099, 960, 1440, 1920)]
    [InlineData(1100, 960, 2200, 1920)]
    [InlineData(1280, 960, 2560, 1920)]
    public void The_canvas_is_as_wide_as_the_window_unless_it_has_room_for_one_screen_and_a_half(int width, int height, float units, float rows)
    {
        using TestStage test = new(width, height);
        Assert.Equal(new(units, rows), test.Stage.Canvas);
        Assert.Equal(units >= 2200, test.Stage.IsWide);
        // The canvas stays centred even where it is narrower than the window, so its middle maps
        // to the window's middle.
        Assert.Equal(width / 2f, test.Stage.ToPixels(new(units / 2, 0)).X, tolerance: 0.5f);
    }

    [Fact]
    public void Places_stand_where_their_anchors_say_at_every_canvas_size()
    {
        using TestStage test = new();
        Element fill = test.Show(new Element { Place = Place.Fill(40) });
        Element foot = test.Show(new Element { Place = Place.Bottom(48, 128, margin: 40) });
        Element middle = test.Show(new Element { Place = Place.Centre(200, 100) });
        test.Step();
        Assert.Equal(new Area(40, 40, 1040, 1880), fill.CanvasArea);
        // The foot ends 48 above the lower edge, at 1920 - 48 = 1872, and starts 128 higher, at
        // 1744.
        Assert.Equal(new Area(40, 1744, 1040, 1872), foot.CanvasArea);
        Assert.Equal(new Area(440, 910, 640, 1010), middle.CanvasArea);

        test.Window.Resize(1440, 1920);
        test.Step();
        // On 1440 units the middle starts at (1440 - 200) / 2 = 620, and the fill is 1440 - 2 * 40
        // wide.
        Assert.Equal(new Area(620, 910, 820, 1010), middle.CanvasArea);
        Assert.Equal(1360, fill.Width);
    }

    [Fact]
    public void In_a_very_wide_window_pictures_fade_out_at_both_sides()
    {
        // The canvas covers the window from 280 to 1720.
        using TestStage test = new(width: 2000);
        test.Stage.Background = Color.Rgb(0);
        // The box reaches 500 units past the canvas on each side, more than the 280 left over, so
        // the dark pixel at 279 is the stage's doing and not the box's edge.
        test.Show(new Box(Color.White) { Place = Place.Fill(-500) });
        test.Step();
        Assert.Equal(0, Green(279));
        Assert.InRange(Green(280), 0, 8);
        Assert.InRange(Green(300), 120, 136);
        Assert.Equal(255, Green(320));
        // The fade takes 40 pixels, with half strength at 300 and full strength at 320. The right
        // side mirrors it, 1719 being the last pixel of the canvas.
        for (int inwards = -1; inwards <= 40; inwards++)
            Assert.InRange(Green(280 + inwards) - Green(1719 - inwards), -1, 1);

        // The white box must fade into the background and not into black, so the outermost pixel
        // turns fully green.
        test.Stage.Background = Color.Rgb(0x00FF00);
        test.Stage.Root.Redraw();
        test.Step();
        Assert.Equal(255, Green(280));

        int Green(int x) => test.ColorAt(x, 960).Green;
    }

    [Fact]
    public void A_column_follows_its_content_and_gives_the_rest_to_who_grows()
    {
        using TestStage test = new();
        Element first = new() { Height = 100 }, rest = new() { Grow = 1 }, last = new() { Height = 50 };
        Column fixedHeight = test.Show(new Column { Place = Place.At(0, 0, 300, 500), Padding = 10, Gap = 20, Children = [first, rest, last] });
        Column natural = test.Show(new Column { Place = Place.At(400, 0, 300), Gap = 8, Children = [new Element { Height = 30 }, new Element { Height = 40 }] });
        test.Step();
        // Of 500 units, 20 go to the padding, 40 to two gaps and 150 to the fixed children. The
        // remaining 290 reach from 130 to 420.
        Assert.Equal(new Area(10, 130, 290, 420), rest.CanvasArea);
        Assert.Equal(78, natural.Height);

        natural.Children[0].Height = 100;
        first.Active = false;
        test.Step();
        Assert.Equal(148, natural.Height);
        // A hidden child gives up its gap along with its height, so the next one starts right at
        // the padding.
        Assert.Equal(new Area(10, 10, 290, 420), rest.CanvasArea);
        Assert.Equal(500, fixedHeight.Height);
    }

    [Fact]
    public void A_control_grows_with_its_content()
    {
        using TestStage test = new();
        Element text = new() { Width = 100, Height = 40 };
        Wrapper control = new() { Children = [new Row { Place = Place.Fill(10), Children = [text] }] };
        test.Show(new Row { Children = [control] });
        test.Step();
        Assert.Equal(120, control.Width);

        text.Width = 300;
        test.Step();
        Assert.Equal(320, control.Width);
    }

    [Fact]
    public void Content_never_exceeds_its_largest_size()
    {
        using TestStage test = new();
        ScrollView list = new() { Most = new(float.PositiveInfinity, 300), Content = new Column { Children = [new Element { Height = 200 }] } };
        Label text = new(string.Join(' ', Enumerable.Repeat("word", 200)), TextStyle.Body) { MaxLines = Label.AnyNumber, Most = new(float.PositiveInfinity, 155) };
        Element below = new() { Height = 10 };
        test.Show(new Column { Place = Place.At(0, 0, 600), Children = [list, text, below] });
        test.Step();
        Assert.Equal(200, list.Height);
        // The list takes the 200 of its content, below its limit of 300, and the text is cut at
        // 155, which makes 355.
        Assert.Equal(355, below.CanvasArea.Top);
        Assert.True(text.IsCut);

        list.Content.Children.Add(new Element { Height = 500 });
        test.Step();
        // The content is now 700 high: the list stops at 300 and the other 400 become its scroll
        // range.
        Assert.Equal((300, 400), (list.Height, list.Range.Y));
    }

    [Fact]
    public void Corners_are_seen_inside_the_canvas_and_the_masks_above_them()
    {
        using TestStage test = new();
        Element target = new() { Place = Place.At(0, 0, 1080, 300) };
        Element frame = test.Show(new Element { Place = Place.Top(height: 1000), Mask = Mask.Rectangle, Children = [target] });
        (float Y, int Corners)[] places = [(0, 4), (-1, 2), (-301, 0), (700, 4), (701, 2), (1001, 0)];
        // The target is 300 high and the mask 1000. A corner on the very edge counts as seen: at
        // 700 the lower ones lie exactly on 1000, at 701 they are out.
        foreach ((float y, int corners) in places)
        {
            target.Position = new(0, y);
            test.Step();
            Assert.Equal(corners, target.CountCornersVisible());
        }
        // The target still stands at 1001, outside the mask. A layer frees it from the mask but
        // not from its parent's opacity, as the last count shows.
        target.Layer = 1;
        Assert.Equal(4, target.CountCornersVisible());
        frame.Opacity = 0;
        Assert.Equal(0, target.CountCornersVisible());
    }

    [Fact]
    public void A_row_is_as_high_as_a_text_that_gets_what_the_others_leave()
    {
        using TestStage test = new();
        Label text = new("Words that fit beside nothing but need two lines beside a picture", TextStyle.Body) { MaxLines = Label.AnyNumber, Grow = 1 };
        float alone = text.Measure(1000).Y;
        Row row = new() { Gap = 20, Children = [new Element { Width = 300, Height = 10 }, text, new Element { Width = 300, Height = 10 }] };
        test.Show(new Column { Place = Place.At(0, 0, 1000), Children = [row] });
        test.Step();
        // The width left over is 1000 - 2 * 300 - 2 * 20 = 360. The row must take its height from
        // the text measured at this width, where it needs more lines than at 1000.
        Assert.Equal(360, text.Width);
        Assert.True(row.Height > alone);
        Assert.Equal(text.Measure(360).Y, row.Height);
    }

    [Fact]
    public void A_grid_takes_as_many_columns_as_fit()
    {
        using TestStage test = new();
        Grid grid = test.Show(new Grid { Place = Place.Top(), Cell = new(300, 100), Gap = 25, Children = [.. Enumerable.Range(0, 7).Select(_ => new Element())] });
        test.Step();
        // Three cells and two gaps take 950 of 1080, and a fourth would need 1275. Seven children
        // thus make three rows, 3 * 100 + 2 * 25. At 1440 four fit, which leaves two rows and 225.
        Assert.Equal(350, grid.Height);
        test.Window.Resize(1440, 1920);
        test.Step();
        Assert.Equal(225, grid.Height);
    }

    [Fact]
    public void Points_survive_the_way_to_the_canvas_and_back_through_turned_parents()
    {
        using TestStage test = new();
        Element inner = new() { Place = Place.At(20, 30, 100, 50) };
        test.Show(new Element { Place = Place.At(200, 300, 400, 400), Rotation = 90, Scale = new(2, 2), Children = [inner] });
        test.Step();
        Vector2 canvas = inner.ToCanvas(new(5, 6));
        Vector2 back = inner.FromCanvas(canvas);
        Assert.Equal(5, back.X, 2);
        Assert.Equal(6, back.Y, 2);
        // The point is (25, 36) in the parent, (50, 72) after scaling and (-72, 50) after the
        // quarter turn; with (200, 300) added that is (128, 350). Scale and rotation thus work
        // around the parent's top left corner.
        Assert.True(Vector2.Distance(new(128, 350), canvas) < 0.01f);
    }

    [Fact]
    public void Scrolling_stops_at_the_ends_and_content_that_fits_has_position_one()
    {
        using TestStage test = new();
        Column rows = new() { Children = [.. Enumerable.Range(0, 100).Select(_ => new Element { Height = 100 })] };
        ScrollView view = test.Show(new ScrollView { Place = Place.At(0, 0, 500, 1000), Content = rows });
        int told = 0;
        view.Scrolled += _ => told++;
        test.Step();
        Assert.Equal(1, view.NormalisedPosition.Y);

        test.Drag(new(250, 800), new(250, 300));
        Assert.InRange(view.Offset.Y, 480, 600);
        Assert.True(told > 1);
        test.Run(5);
        float resting = view.Offset.Y;
        Assert.True(resting > 600, "it goes on by itself");
        test.Run(1);
        Assert.Equal(resting, view.Offset.Y);

        // The position runs from 1 at the top to 0 at the end, where the offset is 10000 of
        // content less 1000 of view.
        view.NormalisedPosition = new(0, 0);
        Assert.Equal(9000, view.Offset.Y);
        test.Stage.Input.PointerMoved(250, 500);
        test.Stage.Input.WheelTurned(0, -3);
        test.Run(1);
        Assert.Equal(9000, view.Offset.Y);
        // Ten of the hundred rows fill the view, so those out of sight must be left out of the
        // drawing.
        Assert.True(test.Stage.ElementsDrawn < 20);
    }

    [Fact]
    public void A_view_goes_on_as_fast_as_the_hand_was_when_it_let_go()
    {
        Assert.InRange(Flung(reportsPerFrame: 1, restingFor: 0), 300, 900);
        // The hand covers the same 400 pixels in ten frames either way, so its speed must not
        // depend on how many pointer reports share a frame.
        Assert.Equal(Flung(reportsPerFrame: 1, restingFor: 0), Flung(reportsPerFrame: 16, restingFor: 0), 1f);
        Assert.Equal(0, Flung(reportsPerFrame: 1, restingFor: 0.5f), 1f);

        static float Flung(int reportsPerFrame, float restingFor)
        {
            const int frames = 10, perFrame = 40;
            using TestStage test = new();
            ScrollView view = test.Show(new ScrollView { Place = Place.At(0, 0, 500, 1000), Content = new Element { Height = 9000 } });
            test.Step();
            test.Stage.Input.PointerPressed(250, 900);
            for (int i = 1; i <= frames * reportsPerFrame; i++)
            {
                test.Stage.Input.PointerMoved(250, 900 - i * perFrame / (float)reportsPerFrame);
                if (i % reportsPerFrame == 0)
                    test.Step(1 / 60f);
            }
            test.Run(restingFor);
            test.Stage.Input.PointerReleased(250, 900 - frames * perFrame);
            test.Run(3);
            // The way of the hand itself is taken off, which leaves what the view glided on its
            // own.
            return view.Offset.Y - frames * perFrame;
        }
    }

    [Fact]
    public void A_row_of_cards_scrolls_sideways_and_leaves_the_rest_to_the_list_around_it()
    {
        using TestStage test = new();
        ScrollView cards = new() { Place = Place.At(0, 0, Place.Auto, 300), Sideways = true, UpAndDown = false, Content = new Row { Children = [new Element { Width = 5000 }] } };
        ScrollView fits = new() { Place = Place.At(0, 0, Place.Auto, 300), Content = new Element { Height = 100 } };
        ScrollView page = test.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Children = [cards, fits, new Element { Height = 9000 }] } });
        test.Step();
        test.Drag(new(500, 150), new(200, 150));
        Assert.True(cards.Offset.X > 250 && page.Offset.Y == 0);
        // The drag left the pointer over the cards. They don't move up and down, so the page takes
        // the turn and moves by 160.
        test.Stage.Input.WheelTurned(0, -1);
        test.Run(1);
        Assert.Equal(160, page.Offset.Y, 1f);
        page.Offset = Vector2.Zero;
        // With the page back at 0, fits lies from 300 to 600. Its content of 100 leaves it nothing
        // to scroll, so the page takes this drag.
        test.Drag(new(500, 550), new(500, 450));
        Assert.True(page.Offset.Y > 80 && fits.Offset.Y == 0);

        cards.Height = 400;
        test.Step();
        Assert.Equal(400, cards.Content.Height);
    }

    [Fact]
    public void Clicks_follow_layers_masks_and_flags_not_opacity()
    {
        using TestStage test = new();
        List<string> log = [];
        Pressable Button(string name, float x) => new() { Name = name, Place = Place.At(x, 0, 100, 100), Press = () => log.Add(name) };
        Pressable below = test.Show(Button("below", 0));
        Element blocker = test.Show(new Element { Place = Place.Fill(), CatchesInput = true, Opacity = 0 });
        Element masked = test.Show(new Element { Place = Place.At(200, 0, 50, 50), Mask = Mask.Rectangle, BlocksInput = true });
        Pressable cut = Button("cut", 60);
        masked.Children.Add(cut);

        test.Press(below);
        test.Press(cut);
        Assert.Empty(log);
        // The presses above failed for two reasons: the blocker covers one button even at opacity
        // 0, and the other stands at 260, outside a mask that ends at 250. A layer lifts each past
        // its obstacle.
        below.Layer = 399;
        cut.Layer = 396;
        test.Press(below);
        test.Press(cut);
        Assert.Equal(["below", "cut"], log);
        below.Layer = cut.Layer = null;
        blocker.BlocksInput = false;
        test.Press(below);
        Assert.Equal(3, log.Count);
    }

    [Fact]
    public void A_covered_screen_that_keeps_its_layers_lets_none_of_them_rise_above_the_cover()
    {
        using TestStage test = new();
        int presses = 0;
        Pressable lifted = new() { Place = Place.At(0, 0, 100, 100), Layer = 7, Press = () => presses++, Children = [new Box(Color.Rgb(0xFF0000)) { Place = Place.Fill() }] };
        Element screen = test.Show(new Element { Place = Place.Fill(), Children = [lifted] });
        test.Show(new Box(Color.Rgb(0x00FF00)) { Place = Place.Fill(), CatchesInput = true });
        foreach ((bool keeps, uint color) in new[] { (false, 0xFFFF0000), (true, 0xFF00FF00) })
        {
            screen.KeepsLayers = keeps;
            test.Press(lifted);
            using SKBitmap picture = SKBitmap.FromImage(test.Window.Snapshot());
            // In the first round the layer carries the red button above the cover and the press
            // counts. In the second the cover gets the press, so the count is still 1 and green is
            // seen.
            Assert.Equal((1, color), (presses, (uint)picture.GetPixel(50, 50)));
        }
    }

    [Fact]
    public void A_press_that_becomes_a_scroll_is_no_click_and_a_listener_may_remove_the_button()
    {
        using TestStage test = new();
        List<string> log = [];
        Pressable row = new() { Height = 200, Press = () => log.Add("first") };
        // The press action runs before the listeners, and destroying the row from one listener
        // must not keep the next from being called.
        row.Pressed += row.Destroy;
        row.Pressed += () => log.Add("last");
        ScrollView view = test.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Children = [row, new Element { Height = 9000 }] } });
        test.Step();
        test.Drag(new(100, 150), new(100, 100));
        Assert.Empty(log);
        view.Offset = Vector2.Zero;
        test.Press(row);
        Assert.Equal(["first", "last"], log);
        Assert.False(row.Exists);
    }

    [Fact]
    public void A_button_whose_content_is_made_anew_while_it_is_held_is_still_pressed()
    {
        using TestStage test = new();
        int presses = 0;
        static Element Content() => new() { Place = Place.Fill(), CatchesInput = true };
        Pressable button = test.Show(new Pressable { Place = Place.At(0, 0, 200, 200), Press = () => presses++, Children = [Content()] });
        test.Step();
        test.Stage.Input.PointerPressed(100, 100);
        test.Step();
        // The content that the pointer went down on is gone by the time of the release, so the
        // press has to belong to the button and not to the child that was hit.
        button.Children = [Content()];
        test.Step();
        test.Stage.Input.PointerReleased(100, 100);
        test.Step();
        Assert.Equal((1, ControlState.Normal), (presses, button.State));
    }

    private sealed class Wrapper : Element
    {
        /// <summary>
        /// The 20 are the margins of 10 on both sides that Place.Fill(10) leaves around the row.
        /// That row takes its size from the control, so the control has to ask it for the size of
        /// its content.
        /// </summary>
        protected override Vector2 MeasureContent(float width) => Children[0].Measure(width) + new Vector2(20);
    }
}
