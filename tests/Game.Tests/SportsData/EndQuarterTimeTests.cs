/*
 * Checks when a timed effect ends and whether it is still active at a given play. EndQuarterTime
 * carries a duration over the ends of quarters, and GameTimeCompute compares the result with the
 * clock of the last play. Clocks count down, so a smaller number is later in the quarter.
 */
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

public sealed class EndQuarterTimeTests
{
    /// <summary>
    /// With 90 seconds left, 30 of 120 run into quarter 3: 900 - 30 = 870. Overtime has 600
    /// seconds, 900 in the postseason, hence 510 and 810.
    /// </summary>
    [Theory]
    [InlineData(2, 90, 120, "3", 870)]
    [InlineData(2, 120, 120, "2", 0)]
    [InlineData(4, 30, 120, "OT", 510)]
    [InlineData(4, 30, 120, "OT", 810, Season.POST)]
    [InlineData(5, 30, 120, "OT2", 510)]
    [InlineData(1, 60, 1000, "3", 860)]
    public void An_effect_runs_on_into_the_next_quarters(int quarter, int clock, int duration, string stopQuarter, int stopSeconds, Season season = Season.REG)
    {
        EndQuarterTime end = new(At(quarter, clock), duration, season);

        Assert.Equal((stopQuarter, stopSeconds), (end.Quarter, end.TimeInSec));
        Assert.True(GameTimeCompute.IsStillActive(At(quarter, clock), end.Quarter, end.TimeInSec));
    }

    /// <summary>
    /// Reaching the stop time exactly already ends the effect. From quarter 4 to OT2, 60 + 600 + 30
    /// seconds are left, or 11:30.
    /// </summary>
    [Theory]
    [InlineData(2, 60, "3", 870, "1:30", true)]
    [InlineData(3, 840, "3", 870, "0:00", false)]
    [InlineData(3, 870, "3", 870, "0:00", false)]
    [InlineData(4, 10, "3", 870, "0:00", false)]
    [InlineData(5, 60, "OT", 30, "0:30", true)]
    [InlineData(4, 60, "OT2", 570, "11:30", true)]
    [InlineData(6, 590, "OT", 0, "0:00", false)]
    public void An_effect_is_over_when_the_clock_has_passed_its_end(int quarter, int clock, string stopQuarter, int stopSeconds, string left, bool isActive)
    {
        EventPlayData last = At(quarter, clock);

        Assert.Equal(isActive, GameTimeCompute.IsStillActive(last, stopQuarter, stopSeconds));
        Assert.Equal(left, new EndQuarterTime(stopQuarter, stopSeconds, Season.REG).GetRemainingTimeText(last));
    }

    [Fact]
    public void Nothing_runs_without_a_play_or_after_the_end_of_the_game()
    {
        // The stop in overtime still lies ahead of this clock, so it is the play's type that ends
        // the effect.
        EventPlayData end = At(4, 0);
        end.Play.PlayType = KtzPlayType.EndGame;

        Assert.False(GameTimeCompute.IsStillActive(null, "OT", 510));
        Assert.False(GameTimeCompute.IsStillActive(end, "OT", 510));
        Assert.Equal(-1, GameTimeCompute.QuarterDifference("F", "OT"));
        Assert.Equal(0, GameTimeCompute.QuarterDifference("5", "OT"));
    }

    private static EventPlayData At(int quarter, int clock) =>
        new() { Play = new() { Quarter = quarter, TimeRemainingMinutes = clock / 60, TimeRemainingSeconds = clock % 60 } };
}
