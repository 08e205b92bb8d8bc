namespace Zarn.SportsData.Schedules;

/// <summary>The weeks of a season, calculated from its games.</summary>
public sealed class WeeksManager
{
    private readonly List<WeekInfos> _weeks = [];
    private readonly List<WeekInfos> _alignedWeeks = [];

    public WeeksManager()
    {
    }

    public WeeksManager(IEnumerable<Schedule> games)
    {
        foreach (WeekInfos week in games.Select(game => new WeekInfos(game)).Distinct())
        {
            _weeks.Add(week);
            WeekInfos aligned = week with { StartDate = ToTuesday(week.StartDate), EndDate = ToTuesday(week.EndDate) };
            if (!_alignedWeeks.Contains(aligned))
                _alignedWeeks.Add(aligned);
        }
    }

    public IReadOnlyList<WeekInfos> Enumerate(EWeekAlignment alignment) => alignment == EWeekAlignment.Tuesday ? _alignedWeeks : _weeks;

    /// <summary>The week that contains the date, its last day included.</summary>
    public WeekInfos? At(DateTime date, EWeekAlignment alignment) =>
        Enumerate(alignment).FirstOrDefault(week => week.StartDate <= date && date <= week.EndDate);

    /// <summary>The week that began last. It stays current until the next one begins.</summary>
    public WeekInfos? Current(DateTime date, EWeekAlignment alignment) => Before(date, alignment).FirstOrDefault();

    public WeekInfos? Next(DateTime date, EWeekAlignment alignment) =>
        Enumerate(alignment).Where(week => week.StartDate > date).MinBy(week => week.StartDate);

    /// <summary>All weeks that have begun, the latest first.</summary>
    public IEnumerable<WeekInfos> Before(DateTime date, EWeekAlignment alignment) =>
        Enumerate(alignment).Where(week => week.StartDate <= date).OrderByDescending(week => week.StartDate);

    private static DateTime ToTuesday(DateTime date) => date.AddDays(DayOfWeek.Tuesday - date.DayOfWeek);
}
