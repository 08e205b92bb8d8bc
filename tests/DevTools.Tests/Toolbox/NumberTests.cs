/*
 * Checks the helpers that turn numbers, durations, enum members and mixed values into text or
 * time. Several of them reuse what they made before, so some assertions compare references and not
 * just contents.
 */
using Zarn.DevTools.Toolbox;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class NumberTests
{
    [Fact]
    public void Small_numbers_share_their_text()
    {
        Assert.Equal("07", NumToStringHelper.ToStringTryNoAlloc(7, "00"));
        Assert.Same(NumToStringHelper.ToStringTryNoAlloc(299), NumToStringHelper.ToStringTryNoAlloc(299));
        Assert.Equal("300", NumToStringHelper.ToStringTryNoAlloc(300));
        // A negative number ignores the format; int.ToString("00") would give "-05".
        Assert.Equal("-5", NumToStringHelper.ToStringTryNoAlloc(-5, "00"));
        Assert.Equal("007", NumToStringHelper.ToStringTryNoAlloc(7, "000"));
        Assert.Equal("007", NumToStringHelper.ToStringTryNoAllocInternal(7, "000"));
        // The internal variant shares its text for a three-digit format as well.
        Assert.Same(NumToStringHelper.ToStringTryNoAllocInternal(7, "000"), NumToStringHelper.ToStringTryNoAllocInternal(7, "000"));
    }

    /// <summary>
    /// The letter's case counts: 'M' is milliseconds and 'm' minutes. A tick is 0.0001 ms, so 5 of
    /// them make 0.0005 ms.
    /// </summary>
    [Theory]
    [InlineData('t', 5 * 0.0001)]
    [InlineData('M', 5)]
    [InlineData('s', 5_000)]
    [InlineData('m', 300_000)]
    [InlineData('h', 18_000_000)]
    [InlineData('d', 432_000_000)]
    public void A_duration_has_the_unit_of_its_letter(char unit, double milliseconds)
    {
        Assert.Equal(milliseconds, 5u.ToManaged(unit).TotalMilliseconds);
        Assert.Throws<NotSupportedException>(() => 5u.ToManaged('x'));
    }

    [Fact]
    public void Anything_can_be_written_and_what_is_absent_leaves_no_trace()
    {
        StringBuilderLite text = new("before");
        Assert.Equal("7 of 2.5", text.Set(7, null, " of ", 2.5).ToString());
        // The date comes month first, as in the invariant culture.
        Assert.Equal("7 of 2.502/03/2025 00:00:00", text.Append(new DateTime(2025, 2, 3)).ToString());
        Assert.Equal("7 of 2.5", text.Set(7, " of").Append(null, " ", 2.5).ToString());
        // Booleans are written in lower case, unlike bool.ToString(), and array elements follow
        // one another without a separator: 1, 2 gives "12".
        Assert.Equal("true2.512", text.Clear().Append(true, 2.5f, (int[])[1, 2]).ToString());
        Assert.Equal((EnumCaches.GetValues<DayOfWeek>()[3], "Wednesday"), (DayOfWeek.Wednesday, EnumCaches.GetNames<DayOfWeek>()[3]));
    }
}
