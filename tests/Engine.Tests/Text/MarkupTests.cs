/*
 * Checks that marked-up text shows no tags, that escaped outside text survives parsing unchanged,
 * and that a laid-out link answers only where its own words stand.
 */
using Zarn.Engine.Text;

namespace Zarn.Engine.Tests.Text;

public sealed class MarkupTests
{
    /// <summary>
    /// A "less than" sign before a space, a digit or the end stays as plain text, while one
    /// followed by a slash vanishes even alone. A sprite counts as one character, U+FFFC, if its
    /// icon is known, and as none otherwise.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <b>bold</b> <i>word</i>", "a bold word")]
    [InlineData("<#FFFFFF><u><link=\"https://zarn.example/a>b\">Terms</link></b></u></color>!", "Terms!")]
    [InlineData("stray</b> and <color=#>empty</color>", "stray and empty")]
    [InlineData("<unknown x=1>kept", "kept")]
    [InlineData("half <color=#FF", "half ")]
    [InlineData("half <size <b>then</b> whole", "half  then whole")]
    [InlineData("3 < 5 and I <3 you", "3 < 5 and I <3 you")]
    [InlineData("<size=NaN>x</size><size=+1e99>y</size>", "xy")]
    [InlineData("<sprite=\"Icons\" name=\"no-such-icon\" color=#>x", "x")]
    [InlineData("<sprite name=\"circle-multiple\">x", "\uFFFCx")]
    [InlineData("<sprite name=\"circle-multiple\" color=#>x", "\uFFFCx")]
    [InlineData("<", "<")]
    [InlineData("</", "")]
    [InlineData("< >", "< >")]
    [InlineData("a\\", "a\\")]
    public void Tags_are_never_seen_and_never_do_damage(string markup, string seen) =>
        Assert.Equal(seen, MarkedText.Parse(markup).Characters);

    [Theory]
    [InlineData("<Tilda>")]
    [InlineData("</color><b>")]
    [InlineData("back\\slash\\")]
    [InlineData("\\<b>\\\\")]
    public void Escaped_text_from_outside_stands_in_a_sentence_as_it_is(string name) =>
        Assert.Equal($"{name} joined", MarkedText.Parse($"{MarkedText.Escape(name)}<b> joined</b>").Characters);

    [Fact]
    public void Only_the_text_of_a_link_is_linked()
    {
        // The probes lie 4 units inside and outside both ends of the link, and y = 200 lies below
        // the only line.
        TextLayout text = new(MarkedText.Parse("See <link=\"terms\">our terms</link> first"), TextStyle.Body, TextFrame.Free);
        int start = text.CaretBefore("See "), end = text.CaretBefore("See our terms");

        Assert.Null(text.LinkAt(start - 4, 10));
        Assert.Equal("terms", text.LinkAt(start + 4, 10)?.Link);
        Assert.Equal("terms", text.LinkAt(end - 4, 10)?.Link);
        Assert.Null(text.LinkAt(end + 4, 10));
        Assert.Null(text.LinkAt(start + 4, 200));
    }
}

internal static class TextLayoutCarets
{
    /// <summary>
    /// Only the length of the string is used, so it must be what is seen before the caret, without
    /// tags.
    /// </summary>
    public static int CaretBefore(this TextLayout text, string start) => (int)text.CaretAt(start.Length).X;
}
