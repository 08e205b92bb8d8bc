/*
 * Checks how TextLayout measures, breaks, shrinks, orders and draws text. Set lays out a literal
 * text, in a free frame unless a test gives one, and Width returns how wide that becomes. Most
 * checks compare such measures with each other, so they hold without knowing the exact shapes of
 * the letters. Where the ink itself matters, Draw paints a layout on a black bitmap, and
 * FirstInkedRow or StrongestRedAndGreen read its pixels.
 */
using SkiaSharp;
using Zarn.Engine.Drawing;
using Zarn.Engine.Layout;
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests.Text;

public sealed class TextLayoutTests
{
    private const string Paragraph = "Wide receivers score more in the rain, they say, and quarterbacks less.";

    [Fact]
    public void Every_weight_is_a_face_of_its_own()
    {
        // Takes the weights 500, 600, 700 and 800. The widths must equal their own sorted and
        // distinct list, so each must be wider than the one before. Two weights that shared a face
        // would give equal widths, and Distinct would shorten the list.
        float[] inter = [.. Enumerable.Range(5, 4).Select(weight => Width("Hamburg", TextStyle.Lead with { Weight = 100 * weight }))];
        Assert.Equal(inter.Order().Distinct(), inter);
        Assert.NotEqual(Width("Hamburg", TextStyle.Title), Width("Hamburg", TextStyle.Title with { Weight = 300 }));
    }

    [Fact]
    public void Height_runs_from_the_top_of_the_capitals_to_the_last_baseline()
    {
        // The tail of the "g" does not count, as the height ends at the baseline. A second line
        // adds just the line spacing of 44: 21.8 becomes 65.8.
        Assert.Equal(50.4f, Set("5 Athletes", TextStyle.Title).Height, 1f);
        Assert.Equal(21.8f, Set("Hg", TextStyle.Body).Height, 0.1f);
        Assert.Equal(21.8f + 44, Set("Hg\nHg", TextStyle.Body).Height, 0.1f);

        using SKBitmap picture = Draw(Set("H", TextStyle.Title), 10, 10, Color.White);
        // Drawn at y = 10, the capital must have its first ink there, so the y given to Draw is
        // the top of the capitals and not a baseline.
        Assert.Equal(10, FirstInkedRow(picture), 1f);
    }

    [Fact]
    public void Digits_that_change_are_equally_wide()
    {
        TextStyle counting = TextStyle.Lead with { EqualDigits = true };
        Assert.Equal(Width("8,888", counting), Width("1,111", counting), 0.01f);
        // Shows that the digits of this font do differ in width by themselves, without which the
        // check above would prove nothing.
        Assert.NotEqual(Width("8,888", TextStyle.Lead), Width("1,111", TextStyle.Lead), 0.01f);
        Assert.Equal(Width("88:88", TextStyle.Number), Width("11:11", TextStyle.Number), 0.01f);
    }

    [Fact]
    public void A_name_with_a_letter_that_the_font_lacks_is_set_wholly_in_another()
    {
        // Stands for what the title style falls back to: Inter at weight 800 and 85 % of the size.
        // The whole name must be as wide as in this style, including the letters that the title
        // font does have, so that no name mixes two fonts.
        TextStyle replacement = TextStyle.Title with { Family = FontFamily.Inter, Weight = 800, Size = TextStyle.Title.Size * 0.85f };
        foreach (string name in (string[])["Νίκος Alpha", "Tra\u0323n"])
            Assert.Equal(Width(name, replacement), Width(name, TextStyle.Title), 0.01f);
        Assert.True(FontFamily.BebasNeue.Holds("Łukasz Żółć"));
        Assert.False(FontFamily.BebasNeue.Holds("Νίκος"));
        Assert.False(FontFamily.Inter.Holds("Tilda 😀"));
    }

    [Fact]
    public void A_font_that_is_missing_costs_one_line_in_the_log_and_no_text()
    {
        List<string> warnings = [];
        // Two weights of one missing family are measured, but only one warning may come. The
        // handler is taken off before the checks, since the event is static and would go on
        // filling this list.
        void Note(EngineLogLevel level, string message, string? stack) => warnings.Add(message);
        EngineLog.Logged += Note;
        FontFamily missing = new("No Such Font");
        float width = Width("Text", new TextStyle(missing, 400, 30)) + Width("Text", new TextStyle(missing, 700, 30));
        EngineLog.Logged -= Note;

        Assert.True(width > 0);
        Assert.Contains("No Such Font", Assert.Single(warnings));
    }

    [Fact]
    public void Lines_end_between_words()
    {
        TextLayout text = Set(Paragraph, TextStyle.Body, new TextFrame(400));

        Assert.True(text.LineCount > 2);
        Assert.True(text.Width <= 400);
        // The character before each new line must be a space, so a space stays at the end of the
        // line it closes.
        for (int line = 1; line < text.LineCount; line++)
            Assert.Equal(' ', Paragraph[text.FirstCharacterOf(line) - 1]);
        // A frame exactly as wide as the layout says it is must give the same lines. A width
        // reported slightly too small would push a word down here.
        Assert.Equal(text.LineCount, Set(Paragraph, TextStyle.Body, new TextFrame(text.Width)).LineCount);
    }

    /// <param name="text">The text.</param>
    /// <param name="widest">What is as wide as a line may be.</param>
    /// <param name="second">How the second line begins.</param>
    /// <param name="typed">The same while somebody types it: no word may jump down and up again.</param>
    [Theory]
    [InlineData("New games until kick-off.", "New games until kick-off", "until", "kick-off")]
    [InlineData("New quarterbacks kick-off.", "New quarterbacks", "kick-off", "kick-off")]
    [InlineData("New games until\nkick-off.", "New games until kick-off", "kick-off", "kick-off")]
    [InlineData("Kick-off.", "Kick-off", "off", "off")]
    public void The_last_word_stays_whole_and_is_alone_only_if_it_must(string text, string widest, string second, string typed)
    {
        // The frame lacks room for the final full stop only. In the first case "kick-off."
        // therefore moves down whole and takes "until" with it, so as not to stand alone, but
        // while typing it goes alone. In the second, "quarterbacks" has no room beside it. In the
        // last, the word is wider than the frame and breaks after its hyphen.
        TextFrame frame = new(Width(widest, TextStyle.Body));
        Assert.StartsWith(second, text[Set(text, TextStyle.Body, frame).FirstCharacterOf(1)..]);
        Assert.StartsWith(typed, text[Set(text, TextStyle.Body, frame with { IsTyped = true }).FirstCharacterOf(1)..]);
    }

    [Theory]
    [InlineData("Donaudampfschifffahrtsgesellschaft")]
    [InlineData("中文文本可以在任何地方换行但不能在标点符号之前")]
    [InlineData("👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧👨‍👩‍👧")]
    public void Text_without_spaces_breaks_between_characters(string text)
    {
        TextLayout layout = Set(text, TextStyle.Lead, new TextFrame(200));

        Assert.True(layout.LineCount > 1);
        Assert.True(layout.Width <= 200);
        // Holds the index at which each visible character starts. A family emoji is several code
        // points joined together, and a line that began inside one would tear it apart.
        List<int> characters = [.. System.Globalization.StringInfo.ParseCombiningCharacters(text)];
        for (int line = 0; line < layout.LineCount; line++)
            Assert.Contains(layout.FirstCharacterOf(line), characters);
    }

    [Fact]
    public void Too_long_a_text_shrinks_and_is_then_cut()
    {
        float whole = Width(Paragraph, TextStyle.Lead);

        // At 80 % the text fits on one line, and shrinking that far is allowed, so nothing is cut.
        TextLayout shrunk = Set(Paragraph, TextStyle.Lead, new TextFrame(whole * 0.8f, MaxLines: 1, SmallestScale: 0.7f));
        Assert.Equal((0.8f, false, 1), (MathF.Round(shrunk.Scale, 3), shrunk.IsCut, shrunk.LineCount));

        // Half the width would need a scale of 0.5. Shrinking stops at 0.7, and the rest is cut,
        // with the line still filled to within 60 units.
        TextLayout cut = Set(Paragraph, TextStyle.Lead, new TextFrame(whole / 2, MaxLines: 1, SmallestScale: 0.7f));
        Assert.Equal((0.7f, true, 1), (cut.Scale, cut.IsCut, cut.LineCount));
        Assert.InRange(cut.Width, whole / 2 - 60, whole / 2);

        // Two lines of half the width hold the text with little or no shrinking. Two of a quarter
        // offer only half the room, less than 0.7 needs, so that one is cut.
        TextLayout twoLines = Set(Paragraph, TextStyle.Lead, new TextFrame(whole / 2, MaxLines: 2, SmallestScale: 0.7f));
        Assert.Equal((false, 2), (twoLines.IsCut, twoLines.LineCount));
        Assert.InRange(twoLines.Scale, 0.7f, 1);
        Assert.True(Set(Paragraph, TextStyle.Lead, new TextFrame(whole / 4, MaxLines: 2, SmallestScale: 0.7f)).IsCut);
    }

    [Fact]
    public void A_press_on_a_caret_finds_its_character()
    {
        const string text = "Night ffi 👍🏽 é shift\nsecond line of it";
        TextLayout layout = Set(text, TextStyle.Body, new TextFrame(260, Align.Centre));
        // Only starts of visible characters, and the end of the text, are places for a caret. The
        // text has a possible ligature, an emoji with a skin tone, a forced break and centred
        // lines, each of which could shift the way back from position to index.
        foreach (int index in System.Globalization.StringInfo.ParseCombiningCharacters(text).Append(text.Length))
        {
            TextCaret caret = layout.CaretAt(index);
            Assert.Equal(index, layout.IndexAt(caret.X, caret.Baseline));
        }

        // Points far outside are drawn to the nearest end instead of being refused.
        Assert.Equal(0, layout.IndexAt(-50, -50));
        Assert.Equal(text.Length, layout.IndexAt(5000, 5000));
    }

    [Theory]
    [InlineData("abc שלום עולם def", "abc ", "שלום עולם")]
    [InlineData("abc שלום 12 עולם def", "abc ", "שלום 12 עולם")]
    [InlineData("\u2068שלום עולם\u2069 def", "\u2068", "שלום עולם")]
    public void Right_to_left_text_stays_together_and_in_order(string text, string before, string hebrew)
    {
        TextLayout layout = Set(text, TextStyle.Body);
        // Both carets stand inside the Hebrew, one letter in from either end, because at the
        // border between two directions a caret could belong to either side. With "abc " before
        // nine characters, these are the indices 5 and 12. Right to left, the later index lies
        // further left.
        float first = layout.CaretAt(before.Length + 1).X, last = layout.CaretAt(before.Length + hebrew.Length - 1).X;

        Assert.True(layout.CaretAt(before.Length - 1).X < last && last < first);
        Assert.True(first < layout.CaretAt(text.Length - 1).X);
    }

    [Fact]
    public void Brackets_stay_with_the_text_around_them()
    {
        const string text = "דניאל (QB) 12";
        TextLayout layout = Set(text, TextStyle.Body);
        // Each index points inside its part, behind the first letter or digit. The text begins in
        // Hebrew, so it runs from the right: the name, then the position in its brackets, then the
        // number at the far left.
        float name = layout.CaretAt(1).X, position = layout.CaretAt(text.IndexOf('B')).X, number = layout.CaretAt(text.IndexOf('2')).X;

        Assert.True(number < position && position < name);
    }

    [Theory]
    [InlineData("نلعب في الساعة 13:00", "13:00")]
    [InlineData("Points: שלום 16,8 עולם", "16,8")]
    [InlineData("ניצחנו 21-17 היום", "21-17")]
    public void A_number_inside_right_to_left_text_stays_left_to_right(string text, string number)
    {
        TextLayout layout = Set(text, TextStyle.Body);
        int at = text.IndexOf(number, StringComparison.Ordinal);
        // Takes only the carets between the characters of the number, four for "13:00", as those
        // at its edges may belong to the text around it. They must rise from left to right.
        float[] digits = [.. Enumerable.Range(at + 1, number.Length - 1).Select(index => layout.CaretAt(index).X)];

        Assert.Equal(digits.Order(), digits);
    }

    [Fact]
    public void Tags_colour_their_part_and_the_rest_keeps_the_colour_given_while_drawing()
    {
        TextLayout text = new(MarkedText.Parse("MMM<color=#FF0000>MMM</color>MMM"), TextStyle.Score, TextFrame.Free);
        using SKBitmap picture = Draw(text, 0, 0, Color.Rgb(0x00FF00));
        // Nine equal letters make three equal parts. The later ranges keep a few pixels away from
        // the borders, where the edge of a neighbour's letter would add its colour.
        int third = (int)text.Width / 3;

        Assert.Equal((0, 255), StrongestRedAndGreen(picture, 0, third));
        Assert.Equal((255, 0), StrongestRedAndGreen(picture, third + 2, 2 * third - 2));
        Assert.Equal((0, 255), StrongestRedAndGreen(picture, 2 * third + 4, 3 * third));
    }

    [Fact]
    public void Drawing_again_makes_no_garbage()
    {
        TextLayout text = new(MarkedText.Parse("Points <b>24.6</b> <sprite=\"Icons\" name=\"circle-multiple\" color=#>"), TextStyle.Lead, TextFrame.Free);
        using SKSurface surface = SKSurface.Create(new SKImageInfo(400, 100));
        // The first drawing may still prepare things, so it is left out of the count. After it, a
        // hundred more must not allocate a single managed byte on this thread.
        text.Draw(surface.Canvas, 0, 0, Color.White);

        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            text.Draw(surface.Canvas, 0, 0, Color.White);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    private static TextLayout Set(string text, TextStyle style, TextFrame? frame = null) =>
        new(MarkedText.Literal(text), style, frame ?? TextFrame.Free);

    private static float Width(string text, TextStyle style) => Set(text, style).Width;

    private static SKBitmap Draw(TextLayout text, float x, float y, Color color)
    {
        // The margin of 40 below leaves room for tails, which the height leaves out. The caller
        // has to dispose the picture.
        SKBitmap picture = new(new SKImageInfo((int)(text.Width + x) + 20, (int)(text.Height + y) + 40));
        using SKCanvas canvas = new(picture);
        canvas.Clear(SKColors.Black);
        text.Draw(canvas, x, y, color);
        return picture;
    }

    /// <summary>
    /// Ink counts from about half strength in the red channel, so the text must be drawn in a
    /// colour with much red. Without any ink the result is -1, which fails the check on it.
    /// </summary>
    private static int FirstInkedRow(SKBitmap picture)
    {
        for (int y = 0; y < picture.Height; y++)
            for (int x = 0; x < picture.Width; x++)
                if (picture.GetPixel(x, y).Red > 128)
                    return y;
        return -1;
    }

    /// <summary>
    /// Finds the strongest value of each channel on its own, so the two may come from different
    /// pixels. A result of 0 means that no pixel in the columns has any of that colour. The last
    /// column is excluded.
    /// </summary>
    private static (int Red, int Green) StrongestRedAndGreen(SKBitmap picture, int fromX, int toX)
    {
        (int red, int green) = (0, 0);
        for (int y = 0; y < picture.Height; y++)
        {
            for (int x = fromX; x < toX; x++)
            {
                SKColor pixel = picture.GetPixel(x, y);
                (red, green) = (Math.Max(red, pixel.Red), Math.Max(green, pixel.Green));
            }
        }

        return (red, green);
    }
}
