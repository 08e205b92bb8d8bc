using System.Globalization;

namespace Zarn.Localisation;

/// <summary>Texts that tell how long until an event, or how long ago it was.</summary>
public static class TimeTexts
{
    private static readonly DayHourMinuteSecond _daysAndHours = new() { SmallestUnit = DayHourMinuteSecond.Unit.Hours };

    private static readonly DayHourMinuteSecond _inWords = new() { MediumWords = true, TrimLowValuesIfZero = true };

    /// <summary>"8 min": the longest time that something takes.</summary>
    public static TextData Wait(TimeSpan time) => _inWords.Format(time);

    /// <summary>"2d 18h", and on the last day "02:14:36".</summary>
    public static TextData Countdown(TimeSpan left)
    {
        if (left.Days > 0)
            return _daysAndHours.Format(left);
        return TextData.Written(Math.Max(left.Ticks, 0), static (result, ticks, _) =>
        {
            Span<char> clock = stackalloc char[8];
            new TimeSpan(ticks).TryFormat(clock, out int length, @"hh\:mm\:ss", CultureInfo.InvariantCulture);
            result.Append(clock[..length]);
        });
    }

    /// <summary>
    /// "2 hours ago", and from half a day on "Mon, Oct 13". No time of day is shown, as league time may differ from the player's.
    /// </summary>
    public static TextData Age(DateTime then, DateTime now)
    {
        TimeSpan age = now - then;
        return age switch
        {
            { TotalMinutes: < 1 } => Texts.Age_JustNow,
            { TotalHours: < 1 } => Texts.Age_Minutes(age.Minutes),
            { TotalHours: < 12 } => Texts.Age_Hours(age.Hours),
            _ => DateLocalizationHelper.FormatWeekdayAndDay(then),
        };
    }
}
