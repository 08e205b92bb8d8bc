/*
 * Checks the texts for times of day, for the time left until a moment on the server's clock, and
 * for plain durations.
 */
namespace Zarn.Game.Tests.Core;

public sealed class TimeUtilsTests
{
    [Theory]
    [InlineData(0, 30, "12:30 am")]
    [InlineData(9, 0, "9:00 am")]
    [InlineData(12, 30, "12:30 pm")]
    [InlineData(15, 5, "3:05 pm")]
    public void Times_of_day_read_as_on_a_clock(int hour, int minute, string expected) =>
        Assert.Equal(expected, TimeUtils.HourTo12Clock(hour, minute));

    [Theory]
    [InlineData("1.02:05:09", "1D 2H 5M ")]
    [InlineData("1.00:00:09", "1D ")]
    [InlineData("00:04:09", "4M 9S ")]
    [InlineData("00:00:30", "30S ")]
    [InlineData("-00:10:00", "0S ")]
    public void The_time_left_is_measured_by_the_leagues_clock(string left, string expected)
    {
        Statics.Reset();
        DateTime league = new(2031, 9, 4, 20, 15, 0, DateTimeKind.Utc);
        // A fixed clock makes the time left exact. Units that are zero are left out, seconds
        // appear only below an hour, and a moment already past gives "0S ".
        TimeUtils.ServerTime = () => league;
        Assert.Equal(expected, TimeUtils.GetRemainingTimeTextWithSeconds(league + TimeSpan.Parse(left, null)));
    }

    [Fact]
    public void Durations_show_only_their_own_units()
    {
        Assert.Equal("0:59", TimeUtils.SecondsToMMSSString(59));
        // 3700 seconds are 1 hour, 1 minute and 40 seconds. The short form drops the hour and
        // doesn't write 61:40.
        Assert.Equal("1:40", TimeUtils.SecondsToMMSSString(3700));
        Assert.Equal("01:01:40", TimeUtils.SecondsToHHMMSSString(3700));
    }
}
