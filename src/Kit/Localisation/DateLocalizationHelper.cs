/*
 * Builds dates, times of day and message ages as TextData, by handing the parts of a DateTime to
 * templates from Texts. The public methods share four name tables and a few private helpers, so a
 * change to ShortMonth, Clock, HalfOfDay or Ending shows up in several formats at once. Nothing
 * here converts between time zones or reads the current time; FormatMessageTime takes it from its
 * caller. Clock and Ending choose their form by the language passed to their callback.
 */
using System.Globalization;

namespace Zarn.Localisation;

/// <summary>Dates and times of day in the player's language. Pass them in the time zone in which they are to be shown.</summary>
public static class DateLocalizationHelper
{
    /// <summary>
    /// Indexed by month - 1, so the order is fixed: October is month 10 and takes entry 9. Medium
    /// dates use these names too, as GetMonthFormat picks the long ones for Long only.
    /// </summary>
    private static readonly TextData[] _shortMonths =
    [
        Texts.Generic_Month_Short_Jan, Texts.Generic_Month_Short_Feb, Texts.Generic_Month_Short_Mar, Texts.Generic_Month_Short_Apr,
        Texts.Generic_Month_Short_May, Texts.Generic_Month_Short_June, Texts.Generic_Month_Short_July, Texts.Generic_Month_Short_Aug,
        Texts.Generic_Month_Short_Sept, Texts.Generic_Month_Short_Oct, Texts.Generic_Month_Short_Nov, Texts.Generic_Month_Short_Dec,
    ];

    /// <summary>
    /// Same order as the short names. GetFullDateLocalized and the long branch of FormatDate index
    /// it directly, without GetMonthFormat.
    /// </summary>
    private static readonly TextData[] _longMonths =
    [
        Texts.Generic_Month_Long_January, Texts.Generic_Month_Long_February, Texts.Generic_Month_Long_March, Texts.Generic_Month_Long_April,
        Texts.Generic_Month_Long_May, Texts.Generic_Month_Long_June, Texts.Generic_Month_Long_July, Texts.Generic_Month_Long_August,
        Texts.Generic_Month_Long_September, Texts.Generic_Month_Long_October, Texts.Generic_Month_Long_November, Texts.Generic_Month_Long_December,
    ];

    /// <summary>
    /// Indexed by the numeric value of DayOfWeek, where Sunday is 0 and Saturday 6. Starting the
    /// list with Monday would shift each name by a day.
    /// </summary>
    private static readonly TextData[] _shortDays =
    [
        Texts.Generic_DayFormat_Short_Sun, Texts.Generic_DayFormat_Short_Mon, Texts.Generic_DayFormat_Short_Tue, Texts.Generic_DayFormat_Short_Wed,
        Texts.Generic_DayFormat_Short_Thu, Texts.Generic_DayFormat_Short_Fri, Texts.Generic_DayFormat_Short_Sat,
    ];

    /// <summary>
    /// Must keep the same Sunday-first order; GetDayOfTheWeek reads this table when no format is
    /// passed.
    /// </summary>
    private static readonly TextData[] _longDays =
    [
        Texts.Generic_DayFormat_Long_Sunday, Texts.Generic_DayFormat_Long_Monday, Texts.Generic_DayFormat_Long_Tuesday, Texts.Generic_DayFormat_Long_Wednesday,
        Texts.Generic_DayFormat_Long_Thursday, Texts.Generic_DayFormat_Long_Friday, Texts.Generic_DayFormat_Long_Saturday,
    ];

    /// <summary>"Sun, Oct 19, 1:00 PM".</summary>
    /// <param name="date">The date.</param>
    /// <param name="otherFormat">The text whose tags are filled instead, such as "[MONTH] [DATE]".</param>
    public static TextData GetEventDateLocalized(DateTime date, string? otherFormat = null) =>
        (otherFormat is null ? TextData.Localized(FerrowIds.EventFullDateWithTime) : TextData.Markup(otherFormat))
            .With("[DAYWEEK]", GetDayOfTheWeek(date.DayOfWeek, DateFormat.Short))
            .With("[MONTH]", ShortMonth(date))
            .With("[DATE]", date.Day)
            .With("[DAYPOSITION]", Ending(date.Day))
            .With("[TIMEABBR]", HalfOfDay(date))
            .With("[TIMEVALUE]", Clock(date));

    /// <summary>"Oct 19, 1:00 PM".</summary>
    public static TextData EventShortDateWithTime(DateTime date) => Texts.EventShortDateWithTime(
        month: ShortMonth(date), date: date.Day, dayposition: Ending(date.Day), timevalue: Clock(date), timeabbr: HalfOfDay(date));

    /// <summary>"October 19".</summary>
    public static TextData GetFullDateLocalized(DateTime date) =>
        Texts.EventFullDate(month: _longMonths[date.Month - 1], day: date.Day, dayposition: Ending(date.Day));

    /// <summary>"Oct 16 – Oct 20".</summary>
    public static TextData GetDateToDateLocalized(DateTime start, DateTime end) =>
        Texts.EventView_To(FormatDate(start, DateFormat.Short), FormatDate(end, DateFormat.Short));

    /// <summary>"Oct 16 – Oct 20, 2026", with the year of the end.</summary>
    public static TextData GetDateToDateWithSeasonLocalized(DateTime start, DateTime end) =>
        Texts.EventView_To_Year(FormatDate(start, DateFormat.Short), FormatDate(end, DateFormat.Short), $"{end.Year}");

    /// <summary>
    /// Only Medium carries the year, and only the last branch the weekday. That branch also takes
    /// undefined values of the enum, and GetDateFormat falls back in the same way; keep the two in
    /// step, so that the template it returns is the one filled here.
    /// </summary>
    public static TextData FormatDate(DateTime date, DateFormat format) => format switch
    {
        DateFormat.Short => Texts.Generic_DateFormat_Short(month: ShortMonth(date), day: date.Day, dayposition: Ending(date.Day)),
        DateFormat.Medium => Texts.Generic_DateFormat_Medium(month: ShortMonth(date), day: date.Day, year: $"{date.Year}", dayposition: Ending(date.Day)),
        _ => Texts.Generic_DateFormat_Long(
            dayweek: GetDayOfTheWeek(date.DayOfWeek), month: _longMonths[date.Month - 1], day: date.Day, dayposition: Ending(date.Day)),
    };

    /// <summary>The text that <see cref="FormatDate"/> fills, such as "[MONTH] [DAY]".</summary>
    public static TextData GetDateFormat(DateFormat format) => TextData.Localized(format switch
    {
        DateFormat.Short => FerrowIds.Generic_DateFormat_Short,
        DateFormat.Medium => FerrowIds.Generic_DateFormat_Medium,
        _ => FerrowIds.Generic_DateFormat_Long,
    });

    /// <summary>"Oct", or "October" in long dates.</summary>
    /// <param name="format">The format of the whole date.</param>
    /// <param name="month">From 1.</param>
    public static TextData GetMonthFormat(DateFormat format, int month) => (format == DateFormat.Long ? _longMonths : _shortMonths)[month - 1];

    /// <summary>"AM" before noon, "PM" from then on.</summary>
    public static TextData GetTimeAbbreviation(TimeSpan timeOfDay) =>
        timeOfDay.Hours < 12 ? Texts.Generic_TimeFormat_Abbreviation_AM : Texts.Generic_TimeFormat_Abbreviation_PM;

    /// <summary>"Mon, Oct 13".</summary>
    public static TextData FormatWeekdayAndDay(DateTime date) => Texts.Date_WeekdayAndDay(GetDayOfTheWeek(date.DayOfWeek, DateFormat.Short), FormatDate(date, DateFormat.Short));

    /// <summary>When a message was written: "Just now", "6 min", "6:02 PM", "Wed 8:16 PM" or "Oct 12, 8:16 PM".</summary>
    public static TextData FormatMessageTime(DateTime date, DateTime now)
    {
        // Exclusive limit: 9 min 59 s still gives "9 min", while 10 min gives the time of day.
        const int minutesToCount = 10;
        // Inclusive limit on whole spans of 24 hours, so 6 days 23 hours still shows the weekday
        // and 7 days shows the date.
        const int daysOfAWeek = 6;
        // Subtracting DateTimes ignores their Kind, so both must be in the same time zone;
        // otherwise the offset between the zones is added to the age.
        TimeSpan age = now - date;
        // The first match wins, so the order matters. A date later than now has a negative age and
        // is caught by the first case. "Days: 0" means less than 24 hours, not the same calendar
        // day: a message from 8 PM read at 1 AM shows only its time.
        return age switch
        {
            { TotalMinutes: < 1 } => Texts.Age_JustNow,
            { TotalMinutes: < minutesToCount } => Texts.Age_MinutesShort(age.Minutes),
            { Days: 0 } => FormatTime(date),
            { Days: <= daysOfAWeek } => Texts.Date_WeekdayAt(GetDayOfTheWeek(date.DayOfWeek, DateFormat.Short), FormatTime(date)),
            _ => EventShortDateWithTime(date),
        };
    }

    /// <summary>"1:00 PM", or "13:00" where the day has 24 hours.</summary>
    public static TextData FormatTime(DateTime time) => Texts.Time_OfDay(timevalue: Clock(time), timeabbr: HalfOfDay(time));

    /// <summary>"Sunday", or "Sun" in all but long dates.</summary>
    public static TextData GetDayOfTheWeek(DayOfWeek day, DateFormat format = DateFormat.Long) => (format == DateFormat.Long ? _longDays : _shortDays)[(int)day];

    /// <summary>"5 hours".</summary>
    public static TextData GetHoursWithSuffix(int hours) => Texts.Time_Hours(hours);

    private static TextData ShortMonth(DateTime date) => GetMonthFormat(DateFormat.Short, date.Month);

    /// <summary>
    /// TimeOfDay runs from 0:00 to just under 24:00, so 0:30 gives AM and 12:00 gives PM.
    /// </summary>
    private static TextData HalfOfDay(DateTime time) => GetTimeAbbreviation(time.TimeOfDay);

    /// <summary>
    /// The ticks are passed as the value because the static callback can't capture the time.
    /// </summary>
    private static TextData Clock(DateTime time) => TextData.Written(time.Ticks, static (result, ticks, language) =>
    {
        // Five characters hold the longest results, "12:59" and "23:59"; a longer pattern needs a
        // larger buffer, or TryFormat writes nothing.
        Span<char> clock = stackalloc char[5];
        // 13:05 becomes "1:05" in English and "13:05" in other languages; midnight becomes "12:00"
        // or "00:00". The invariant culture keeps the separator a colon, whatever the device's
        // settings.
        new DateTime(ticks).TryFormat(clock, out int length, language == LanguageID.English ? "h:mm" : "HH:mm", CultureInfo.InvariantCulture);
        // Cut to the written length, as "1:05" fills only four of the five characters.
        result.Append(clock[..length]);
    });

    /// <summary>The ending of the day of the month: "1er" in French, "19." in German.</summary>
    private static TextData Ending(int day) => TextData.Written(day, static (result, day, language) => (Grammar.OrdinalForm(day, language) switch
    {
        0 => Texts.Day_Position_First,
        1 => Texts.Day_Position_Second,
        2 => Texts.Day_Position_Third,
        _ => Texts.Day_Position_Other,
    }).AppendTo(result, language));
}
