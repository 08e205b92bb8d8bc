using System.Globalization;
using Zarn.Engine;

namespace Zarn.Core;

/// <summary>Formats durations and times of day as short texts, and works out how long it is until a date.</summary>
public static class TimeUtils
{
    private const int Noon = 12;

    private static Func<DateTime>? _serverTime;

    static TimeUtils() => Statics.OnReset(() => _serverTime = null);

    /// <summary>
    /// The league's clock in UTC, which decides when games begin. The online side sets it; before that, it is the device's clock.
    /// </summary>
    public static Func<DateTime> ServerTime
    {
        get => _serverTime ?? (static () => DateTime.UtcNow);
        set => _serverTime = value;
    }

    /// <summary>Such as "1:05". Whole hours are left out.</summary>
    public static string SecondsToMMSSString(long duration)
    {
        TimeSpan time = TimeSpan.FromSeconds(duration);
        return string.Create(CultureInfo.InvariantCulture, $"{time.Minutes}:{time.Seconds:00}");
    }

    /// <summary>Such as "02:01:05". Whole days are left out.</summary>
    public static string SecondsToHHMMSSString(long duration)
    {
        TimeSpan time = TimeSpan.FromSeconds(duration);
        return string.Create(CultureInfo.InvariantCulture, $"{time.Hours:00}:{time.Minutes:00}:{time.Seconds:00}");
    }

    /// <summary>A UTC date in the player's time zone.</summary>
    public static DateTime ToLocalTime(DateTime utc) => TimeZoneInfo.ConvertTimeFromUtc(DateTime.SpecifyKind(utc, DateTimeKind.Utc), Time.Provider.LocalTimeZone);

    /// <summary>The time since 1970 in whole seconds.</summary>
    public static TimeSpan DateTimeToTimeSpan(DateTime date) => TimeSpan.FromSeconds(new DateTimeOffset(date).ToUnixTimeSeconds());

    /// <summary>The time of day of a local time, such as "3:05 pm".</summary>
    public static string DateTimeToHour(DateTime localTime) => HourTo12Clock(localTime.Hour, localTime.Minute);

    public static string HourTo12Clock(int hour, int minute) =>
        string.Create(CultureInfo.InvariantCulture, $"{(hour % Noon == 0 ? Noon : hour % Noon)}:{minute:00} {(hour < Noon ? "am" : "pm")}");

    /// <summary>Whether a date is earlier (-1), the same (0) or later (1) than another, in whole seconds.</summary>
    public static int CompareDateInSec(DateTime a, DateTime b) =>
        (a.Ticks / TimeSpan.TicksPerSecond).CompareTo(b.Ticks / TimeSpan.TicksPerSecond);

    /// <summary>The time until a UTC date by the league's clock; negative once it has passed.</summary>
    public static TimeSpan GetRemainingTime(DateTime date) => date - ServerTime();

    /// <summary>Such as "1D 2H 5M " or, in the last hour, "4M 9S ".</summary>
    public static string GetRemainingTimeTextWithSeconds(DateTime date)
    {
        TimeSpan left = GetRemainingTime(date);
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        return Part(left.Days, "D ") + Part(left.Hours, "H ") + Part(left.Minutes, "M ")
            + (left < TimeSpan.FromHours(1) ? string.Create(CultureInfo.InvariantCulture, $"{left.Seconds}S ") : "");
    }

    private static string Part(int count, string unit) => count == 0 ? "" : count.ToString(CultureInfo.InvariantCulture) + unit;
}
