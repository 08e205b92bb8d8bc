/*
 * Checks how Label measures, cuts, marks up and colours its text, and how its links react to
 * pointer and keyboard. The tests show labels on a TestStage and run a frame before they read
 * sizes or pixels, since a new text takes effect in the layout only then. Those about links
 * collect what happened in a list and compare its order.
 */
using System.Numerics;
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Input;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests.Text;

public sealed class LabelTests
{
    [Fact]
    public void Layout_groups_give_a_text_its_own_size_and_follow_when_it_changes()
    {
        using TestStage stage = new();
        Label title = new("Rain", TextStyle.Lead), below = new("Below", TextStyle.Body) { MaxLines = Label.AnyNumber };
        stage.Show(new Column { Place = Place.At(40, 100, 300), Gap = 20, Across = Align.Start, Children = [title, below] });
        stage.Step();
        float width = title.Width, height = below.Height;
        // The column starts at 100, so the second label lies below the first one's height and the
        // gap of 20.
        Assert.Equal(100 + title.Height + 20, below.CanvasArea.Top, 0.1f);

        title.Text = "Rainy";
        below.Text = "A longer text that takes several lines, since it may";
        stage.Step();

        Assert.True(title.Width > width);
        Assert.True(below.LineCount > 1 && below.Height > height);
    }

    [Fact]
    public void A_text_stays_inside_a_place_of_given_size()
    {
        using TestStage stage = new();
        Label text = stage.Show(new Label("Where the rain falls the receivers run, and nobody knows why it is so", TextStyle.Body)
        {
            Place = Place.At(0, 0, 300, 100),
            MaxLines = Label.AnyNumber,
        });
        stage.Step();

        // Any number of lines is allowed, but only two fit into a height of 100, and the label
        // must report that the rest is cut.
        Assert.Equal((2, true), (text.LineCount, text.IsCut));
    }

    [Fact]
    public void A_link_opens_when_pressed_and_released_on_it_and_other_text_lets_the_press_through()
    {
        using TestStage stage = new();
        List<string> happened = [];
        Label text = new(TextStyle.Body) { Markup = "<link=\"terms\">Terms</link> and a lot of other words <link=\"more\">More</link>" };
        text.LinkPressed += happened.Add;
        // The row around the label takes the presses that the label lets through.
        stage.Show(new Pressable { Place = Place.At(0, 0, 1000, 100), Press = () => happened.Add("row"), Children = [text] });
        stage.Step();

        stage.Press(new Vector2(20, 10));
        stage.Press(new Vector2(250, 10));
        // Pressed on the first link and released on the last: neither link may open, and the row
        // must not react either.
        stage.Drag(new(20, 10), new(text.Width - 10, 10));

        Assert.Equal(["terms", "row"], happened);
    }

    [Fact]
    public void The_keyboard_goes_from_link_to_link()
    {
        using TestStage stage = new();
        List<string> happened = [];
        Label text = stage.Show(new Label(TextStyle.Body) { Markup = "See <link=\"terms\">Terms</link> and <link=\"more\">More</link>" });
        text.LinkPressed += happened.Add;
        stage.Show(new Label(TextStyle.Body) { Text = "Nothing to press" });
        stage.Show(new Pressable { Place = Place.At(0, 200, 100, 100), Press = () => happened.Add("next") });
        stage.Step();
        // Tab passes over the label without links, so the third one reaches the pressable element.
        foreach (Key key in (Key[])[Key.Tab, Key.Enter, Key.Tab, Key.Enter, Key.Tab, Key.Enter])
        {
            stage.Stage.Input.KeyDown(key, KeyModifiers.None);
            stage.Step();
        }

        Assert.Equal(["terms", "more", "next"], happened);
    }

    [Fact]
    public void Counting_up_makes_no_garbage_and_reads_like_any_text()
    {
        using TestStage stage = new();
        Label points = stage.Show(new Label(TextStyle.Number));
        Span<char> digits = stackalloc char[8];
        // A first round lets everything that is allocated only once come into being before the
        // measurement.
        Count(digits);
        stage.Step();

        // Counts the bytes of this thread alone. A single allocation in a hundred updates is
        // enough to fail.
        long before = GC.GetAllocatedBytesForCurrentThread();
        Count(digits);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());

        Assert.Equal("1099", points.Text);
        stage.Step();
        // The quick way of showing digits must come out as wide as a normal layout of the same
        // text, to within 2 units.
        Assert.Equal(new TextLayout(MarkedText.Literal("1099"), TextStyle.Number, TextFrame.Free).Width, points.Width, 2f);
        points.Show("Ωmega 😀");
        Assert.Equal("Ωmega 😀", points.Text);

        points.Markup = "<b>–</b>";
        points.Show("5");
        // Sets the same markup as before Show. The label must not take it for unchanged, or "5"
        // would stay.
        points.Markup = "<b>–</b>";
        Assert.Equal("–", points.Text);

        void Count(Span<char> buffer)
        {
            // Every number from 1000 to 1099 has four digits, so the buffer of eight suffices, and
            // the last one shown is 1099.
            for (int i = 1000; i < 1100; i++)
            {
                i.TryFormat(buffer, out int length);
                points.Show(buffer[..length]);
            }
        }
    }

    [Fact]
    public void A_colour_of_the_theme_is_looked_up_at_every_drawing()
    {
        using TestStage stage = new();
        Swatch swatch = new() { Color = Color.Rgb(0xFF0000) };
        stage.Show(new Label("■■■", TextStyle.Score, swatch) { Place = Place.At(0, 0) });
        stage.Step();
        SKColor before = stage.ColorAt(40, 50);
        swatch.Color = Color.Rgb(0x0000FF);
        // The swatch tells nobody that its colour has changed, so the test itself asks for a new
        // drawing. The label isn't touched, which proves that it kept no colour of its own.
        stage.Stage.Root.Redraw();
        stage.Step();

        Assert.Equal((SKColors.Red, SKColors.Blue), (before, stage.ColorAt(40, 50)));
    }

    private sealed class Swatch : ColorSwatch
    {
        public Color Color { get; set; }

        public override Color GetColor() => Color;
    }
}
