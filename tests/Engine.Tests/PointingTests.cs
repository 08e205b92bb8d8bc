/*
 * Checks how pointer, wheel and keyboard find their element while the elements themselves move,
 * are covered or are replaced. Tests send raw input to the stage's InputState and then step,
 * because highlights, cursor and presses are compared only after a frame has worked on them. The
 * lists hold rows of known height, so the row under the pointer follows from its position and the
 * scroll offset.
 */
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests;

public sealed class PointingTests
{
    [Fact]
    public void Only_a_moving_pointer_highlights_an_element()
    {
        using TestStage test = new();
        InputState input = test.Stage.Input;
        Pressable[] rows = [.. Enumerable.Range(0, 30).Select(_ => new Pressable { Height = 100, Press = static () => { } })];
        ScrollView list = test.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Children = [.. rows] } });
        test.Step();
        // Rows are 100 high, so 150 is on row 1. Scrolled by 100, the same point lies on row 2,
        // which is highlighted only after the pointer itself has moved, even if by a single pixel.
        input.PointerMoved(500, 150);
        test.Step();
        Assert.Equal(rows[1], PointedAt());
        Assert.Equal(Cursor.Hand, test.Window.Cursor);

        list.Offset = new(0, 100);
        test.Step();
        Assert.Null(PointedAt());
        Assert.Equal(Cursor.Arrow, test.Window.Cursor);
        input.PointerMoved(501, 150);
        test.Step();
        Assert.Equal(rows[2], PointedAt());

        // Rows that can't be pressed aren't highlighted, and neither are rows that a popup covers.
        rows[2].Interactable = false;
        test.Step();
        Assert.Equal((null, Cursor.Arrow), (PointedAt(), test.Window.Cursor));
        rows[2].Interactable = true;
        Element popup = test.Show(new Element { Place = Place.Fill(), CatchesInput = true, Behaviours = [new FocusScope()] });
        test.Step();
        Assert.Null(PointedAt());
        popup.Destroy();

        // A drag highlights no row, neither on its way nor where it ends.
        test.Drag(new(500, 900), new(500, 600));
        Assert.Null(PointedAt());

        // Once the window has another size, the pointer's last position doesn't count any more.
        input.PointerMoved(500, 150);
        test.Step();
        Assert.NotNull(PointedAt());
        test.Window.Resize(1440, 1920);
        test.Step();
        Assert.Null(PointedAt());

        // SingleOrDefault throws if two rows are pointed at, so each use also checks that there is
        // at most one.
        Pressable? PointedAt() => rows.SingleOrDefault(static row => row.IsPointedAt);
    }

    /// <summary>Screens replace parts of themselves when there is news, even while the player's finger is on one of them.</summary>
    [Theory]
    [InlineData("Monday", "Claim", 0, false, 1)]
    [InlineData("Monday", "Claim", 0, false, 1, 60)]
    [InlineData("Monday", "Sell", 0, false, 0)]
    [InlineData("Sunday", "Claim", 0, false, 0)]
    [InlineData("Monday", "Claim", 120, false, 0)]
    [InlineData("Monday", "Claim", 0, true, 0)]
    public void A_press_continues_on_the_element_that_replaces_the_pressed_one(string row, string text, float x, bool isElsewhere, int presses, float slidesBy = 0)
    {
        using TestStage test = new();
        int pressed = 0;
        // Builds a row with its label and a button inside it. Both texts matter: the press goes on
        // only if the row and the button still say the same.
        Pressable Make(string row, string says, float at)
        {
            Pressable button = new() { Place = Place.At(at, 0, 200, 80), Press = () => pressed++, Children = [new Label(says, TextStyle.Body)] };
            return new Pressable { Place = Place.Top(height: 80), Children = [new Label(row, TextStyle.Body), button] };
        }
        Element panel = test.Show(new Element { Place = Place.Fill(), Children = [Make("Monday", "Claim", 0)] });
        test.Step();
        // The point lies inside the button of 200 by 80. Moved by 120 the new button still covers
        // it, yet the press is lost because the place within the row differs. When the whole panel
        // slides by 60, the point is off the button and the press still counts.
        test.Stage.Input.PointerPressed(150, 40);
        test.Step();
        // No step comes between the exchange and the release, so the release has to find the new
        // element by itself.
        panel.Children = [Make(row, text, x)];
        panel.Position = new(0, slidesBy);
        if (isElsewhere)
            panel.Add(new FocusScope());
        test.Stage.Input.PointerReleased(150, 40);
        test.Step();
        Assert.Equal(presses, pressed);
    }

    [Fact]
    public void Pointer_and_focus_stay_on_an_element_that_is_rebuilt()
    {
        using TestStage test = new();
        Element panel = test.Show(new Element { Place = Place.Fill() });
        Pressable claim = Renew();
        test.Stage.Input.PointerMoved(1000, 1850);
        test.Stage.Input.KeyDown(Key.Tab, KeyModifiers.None);
        test.Step();
        Assert.Equal((true, claim), (claim.IsPointedAt, test.Stage.Input.Selected));

        claim = Renew();
        Assert.Equal((true, claim), (claim.IsPointedAt, test.Stage.Input.Selected));

        // The keyboard also returns to the new button when a question closes that was opened above the old one.
        Element question = test.Show(new Element { Behaviours = [new FocusScope()] });
        claim = Renew();
        question.Destroy();
        test.Step();
        Assert.Same(claim, test.Stage.Input.Selected);

        // Replaces the button in the middle of a frame. That frame must already show the new one as pointed at and selected.
        Pressable Renew()
        {
            Pressable made = new() { Place = Place.Bottom(height: 100), Press = static () => { }, Children = [new Label("Claim", TextStyle.Body)] };
            // The parent is made anew together with the button, so neither of the two can be
            // recognized as the same object.
            MainThread.Post(() => panel.Children = [new Element { Place = Place.Fill(), Children = [made] }]);
            test.Step();
            return made;
        }
    }

    [Fact]
    public void A_wheel_glides_by_notches_and_a_touchpad_moves_the_list_as_it_goes()
    {
        using TestStage test = new();
        ScrollView cards = new() { Height = 800, Sideways = true, UpAndDown = false, Content = new Row { Children = [new Element { Width = 5000 }] } };
        ScrollView list = test.Show(new ScrollView { Place = Place.Fill(), Content = new Column { Children = [cards, new Element { Height = 9000 }] } });
        test.Step();
        test.Stage.Input.PointerMoved(500, 200);
        test.Stage.Input.WheelTurned(0, -0.25f);
        test.Step();
        // A quarter of a notch is applied at once and moves by 40, so a whole notch is 160. The
        // next one glides from 40 to 200 and is still on its way after one frame.
        Assert.Equal(40, list.Offset.Y);
        test.Stage.Input.WheelTurned(0, -1);
        test.Step();
        Assert.InRange(list.Offset.Y, 41, 199);
        test.Run(0.17f);
        Assert.Equal(200, list.Offset.Y);
        // Shift turns the wheel sideways: the cards move by one notch of 160, while the list
        // around them stays at 200.
        test.Stage.Input.WheelTurned(0, -1, KeyModifiers.Shift);
        test.Run(0.2f);
        Assert.Equal((160, 200), (cards.Offset.X, list.Offset.Y));

        // At its end the list still keeps the wheel. Once everything fits, a row is moved without Shift.
        list.Offset = default;
        test.Stage.Input.WheelTurned(0, 1);
        test.Run(0.2f);
        Assert.Equal(160, cards.Offset.X);
        // 800 + 100 now fit into the window, so the list has nothing to scroll and the wheel goes
        // to the cards: 160 + 2 * 160 = 480.
        list.Content.Children[1].Height = 100;
        test.Step();
        test.Stage.Input.WheelTurned(0, -2);
        test.Run(0.2f);
        Assert.Equal((480, 0), (cards.Offset.X, list.Offset.Y));
    }

    [Fact]
    public void The_scroll_bar_comes_to_the_pointer_and_can_be_dragged()
    {
        using TestStage test = new();
        int presses = 0;
        ScrollView list = test.Show(new ScrollView { Place = Place.Fill(), Content = new Pressable { Height = 19200, Press = () => presses++ } });
        test.Step();
        // Before any pointer has moved there, a press at the edge still reaches the content. Once
        // the bar has come, dragging from the same point moves the list to its end and presses
        // nothing.
        test.Press(new System.Numerics.Vector2(1070, 30));
        Assert.Equal(1, presses);
        test.Stage.Input.PointerMoved(1070, 30);
        test.Run(0.3f);
        Assert.Equal(new SkiaSharp.SKColor(0x44, 0x53, 0x6F), test.ColorAt(1066, 40));
        test.Drag(new(1070, 30), new(1070, 1900));
        Assert.Equal((list.Range.Y, 1), (list.Offset.Y, presses));
    }
}
