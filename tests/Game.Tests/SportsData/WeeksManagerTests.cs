/*
 * Checks how WeeksManager makes weeks out of games and which of them is current, running or next
 * on a given day.
 */
using Zarn.SportsData.Schedules;

namespace Zarn.Game.Tests.SportsData;

public sealed class WeeksManagerTests
{
    private static readonly DateTime _saturday = new(2024, 9, 7, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// Week 2 comes first and week 1 twice, to show that weeks keep the order of the games and that
    /// equal ones are merged.
    /// </summary>
    private readonly WeeksManager _weeks = new(
    [
        Game(2, _saturday.AddDays(7)),
        Game(1, _saturday),
        Game(1, _saturday),
        Game(3, _saturday.AddDays(14)),
    ]);

    /// <summary>
    /// Day 6 is 13 September, between the end of week 1 on the 12th and the start of week 2 on the
    /// 14th: week 1 is still current, but At finds none.
    /// </summary>
    [Theory]
    [InlineData(-1, null, null, 1)]
    [InlineData(0, 1, 1, 2)]
    [InlineData(5, 1, 1, 2)]
    [InlineData(6, 1, null, 2)]
    [InlineData(14, 3, 3, null)]
    [InlineData(90, 3, null, null)]
    public void A_week_is_current_until_the_next_one_begins(int day, int? current, int? at, int? next)
    {
        DateTime date = _saturday.AddDays(day);

        Assert.Equal(current, _weeks.Current(date, EWeekAlignment.Default)?.Week);
        Assert.Equal(at, _weeks.At(date, EWeekAlignment.Default)?.Week);
        Assert.Equal(next, _weeks.Next(date, EWeekAlignment.Default)?.Week);
    }

    [Fact]
    public void Aligned_weeks_begin_on_a_Tuesday()
    {
        Assert.Equal([2, 1, 3], _weeks.Enumerate(EWeekAlignment.Tuesday).Select(week => week.Week));
        Assert.Equal("2024REG Week1 2024-09-03 - 2024-09-10", _weeks.Enumerate(EWeekAlignment.Tuesday)[1].ToString());
    }

    private static Schedule Game(int week, DateTime start) => new()
    {
        Season = 2024,
        SeasonType = Season.REG,
        Week = week,
        WeekStartDate = start,
        WeekEndDate = start.AddDays(5),
    };
}
