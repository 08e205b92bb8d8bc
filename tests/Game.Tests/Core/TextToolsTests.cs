/*
 * Checks the text builder, its pool and the reading of hexadecimal numbers, mostly at the edges:
 * extreme numbers, empty texts, and positions at or beyond the end.
 */
namespace Zarn.Game.Tests.Core;

public sealed class TextToolsTests
{
    [Fact]
    public void Numbers_are_written_in_full()
    {
        StringBuilderLite text = new("");
        // int.MinValue has no positive counterpart among the ints, so writing it as a minus and
        // its negated value would overflow. Zero must still give one digit.
        text.Append(-42).Append(' ').Append(int.MinValue).Append(' ').Append(ulong.MaxValue).Append(' ').Append(0).Append(true);
        Assert.Equal("-42 -2147483648 18446744073709551615 0true", text.ToString());
    }

    /// <summary>
    /// As a float, 3.05 lies slightly below 3.05, so cutting it naively would give 3.04. With -1
    /// the number keeps the decimals it has. 1e20 ends at 2147483520, the largest float below 2^31.
    /// </summary>
    [Theory]
    [InlineData(3.999f, 2, "3.99")]
    [InlineData(3.05f, 2, "3.05")]
    [InlineData(3.001f, 2, "3.00")]
    [InlineData(2f, 0, "2")]
    [InlineData(-0.5f, 1, "-0.5")]
    [InlineData(12.125f, -1, "12.125")]
    [InlineData(7f, -1, "7")]
    [InlineData(1e20f, 0, "2147483520")]
    public void Decimals_are_cut_off_not_rounded(float number, int decimals, string expected) =>
        Assert.Equal(expected, new StringBuilderLite().AppendExplicitDecimals(number, decimals).ToString());

    [Theory]
    [InlineData("aabab", "ab", "x", "axx")]
    [InlineData("aba", "ab", "", "a")]
    [InlineData("a-b-c", "-", " and on and on ", "a and on and on b and on and on c")]
    [InlineData("none", "x", "y", "none")]
    [InlineData("", "x", "y", "")]
    public void Every_occurrence_is_replaced(string text, string old, string replacement, string expected)
    {
        StringBuilderLite builder = new(text);
        builder.Replace(old, replacement);
        Assert.Equal(expected, builder.ToString());
    }

    [Fact]
    public void Parts_can_be_inserted_replaced_and_removed()
    {
        StringBuilderLite text = new("0123456789abcdef");
        text.Insert(16, "END");
        text.Insert(0, ">");
        // The text is now ">0123456789abcdefEND". Ten characters from index 1 are the digits, and
        // their replacement is shorter, so the rest moves to the left.
        text.ReplacePortion(1, 10, "digits ");
        text.Remove(text.IndexOf("END"), 3);
        Assert.Equal(">digits abcdef", text.ToString());
        Assert.Throws<ArgumentOutOfRangeException>(() => text.Remove(text.Length, 0));
        Assert.Equal(-1, text.IndexOf("abc", 9));
        // The 'a' stands at index 8. A limit of 6 ends the search before it, and one of 99, beyond
        // the end, is accepted.
        Assert.Equal((8, -1, 8), (text.IndexOf('a', 2), text.IndexOf('a', 2, 6), text.IndexOf('a', 2, 99)));
        Assert.True(text.StartsWith("abc", 8));
        Assert.False(text.StartsWith("defg", 11));
    }

    [Fact]
    public void A_borrowed_builder_comes_back_empty()
    {
        StringBuilderLite lent;
        using (StringBuilderLitePool.Take(out lent))
            lent.Append("used");

        using (StringBuilderLitePool.Take(100, out StringBuilderLite again))
        {
            Assert.Same(lent, again);
            Assert.True(again.IsEmpty);
            Assert.True(again.UnderlyingBuffer.Length >= 100);
        }
    }

    /// <summary>
    /// The prefix is read only with a small x. Sixteen Fs fill all 64 bits, which as a signed
    /// number is -1. A text that can't be read gives 0.
    /// </summary>
    [Theory]
    [InlineData("0x1F", true, 31)]
    [InlineData("FFFFFFFFFFFFFFFF", true, -1)]
    [InlineData("0X1F", false, 0)]
    [InlineData("", false, 0)]
    public void Hexadecimal_texts_are_read(string text, bool readable, long expected)
    {
        Assert.Equal(readable, StringToNumHelper.HexStringToLong(text, out long number));
        Assert.Equal(expected, number);
    }
}
