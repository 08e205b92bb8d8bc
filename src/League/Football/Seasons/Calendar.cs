namespace Zarn.League.Football.Seasons;

/// <summary>The dates of a season's weeks and games. All times are UTC.</summary>
internal static class Calendar
{
    public const int RegularWeeks = 18;
    public const int PreseasonWeeks = 3;
    public const int PlayoffWeeks = 4;

    private const int DaysInWeek = 7;

    private static readonly TimeSpan _eastCoast = TimeSpan.FromHours(-4);

    private static readonly TimeSpan _thursdayNight = At(DayOfWeek.Friday, 0, 15);
    private static readonly TimeSpan _sundayEarly = At(DayOfWeek.Sunday, 17, 0);
    private static readonly TimeSpan _sundayLate = At(DayOfWeek.Sunday, 20, 25);
    private static readonly TimeSpan _sundayNight = At(DayOfWeek.Monday, 0, 20);
    private static readonly TimeSpan _monday = At(DayOfWeek.Monday, 22, 15);

    private static readonly TimeSpan[] _preseason =
    [
        At(DayOfWeek.Thursday, 23, 0), At(DayOfWeek.Friday, 23, 30), At(DayOfWeek.Saturday, 20, 0), At(DayOfWeek.Sunday, 0, 0),
        At(DayOfWeek.Sunday, 20, 0),
    ];

    private static readonly TimeSpan[][] _playoffs =
    [
        [
            At(DayOfWeek.Saturday, 21, 30), At(DayOfWeek.Sunday, 1, 15), At(DayOfWeek.Sunday, 18, 0), At(DayOfWeek.Sunday, 21, 30),
            At(DayOfWeek.Monday, 1, 15), _monday,
        ],
        [At(DayOfWeek.Saturday, 21, 30), At(DayOfWeek.Sunday, 1, 15), At(DayOfWeek.Sunday, 20, 0), At(DayOfWeek.Sunday, 23, 30)],
        [At(DayOfWeek.Sunday, 20, 0), At(DayOfWeek.Sunday, 23, 30)],
        [At(DayOfWeek.Sunday, 23, 30)],
    ];

    /// <summary>The Tuesday on which a week begins.</summary>
    public static DateTime WeekStart(int year, SeasonType type, int week)
    {
        DateTime opening = Opening(year);
        const int preseasonAhead = 4;
        return type switch
        {
            SeasonType.PRE => opening.AddDays(DaysInWeek * (week - 1 - preseasonAhead)),
            SeasonType.REG => opening.AddDays(DaysInWeek * (week - 1)),
            // There are two weeks before the last game.
            _ => opening.AddDays(DaysInWeek * (RegularWeeks + week - (week == PlayoffWeeks ? 0 : 1))),
        };
    }

    /// <summary>The kick-offs of a week's games, counted from the week's start.</summary>
    public static IReadOnlyList<TimeSpan> Kickoffs(SeasonType type, int week, int games)
    {
        if (type == SeasonType.PRE)
            return [.. Enumerable.Range(0, games).Select(game => _preseason[game * _preseason.Length / games])];
        if (type == SeasonType.POST)
            return _playoffs[week - 1];
        const int lateGames = 4, alone = 3;
        return
        [
            _thursdayNight, _sundayNight, _monday,
            .. Enumerable.Repeat(_sundayLate, lateGames), .. Enumerable.Repeat(_sundayEarly, games - alone - lateGames),
        ];
    }

    /// <summary>The local time of the east coast, by which game days are named: a Thursday night game begins on Friday in UTC.</summary>
    public static DateTime Local(DateTime time) => time + _eastCoast;

    /// <summary>The season starts on the day after the first Monday of September.</summary>
    private static DateTime Opening(int year)
    {
        const int september = 9;
        DateTime day = new(year, september, 1, 0, 0, 0, DateTimeKind.Utc);
        while (day.DayOfWeek != DayOfWeek.Monday)
            day = day.AddDays(1);
        return day.AddDays(1);
    }

    /// <summary>A time of the week, counted from its Tuesday.</summary>
    private static TimeSpan At(DayOfWeek day, int hour, int minute) =>
        new((day - DayOfWeek.Tuesday + DaysInWeek) % DaysInWeek, hour, minute, 0);
}
