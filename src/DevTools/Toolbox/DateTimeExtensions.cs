namespace Zarn.DevTools.Toolbox;

/// <summary>Additional methods for dates and durations.</summary>
public static class DateTimeExtensions
{
    /// <summary>Whether two dates name the same second. Time zones are ignored.</summary>
    public static bool EqualsUpToSeconds(this DateTime dt1, DateTime dt2) => dt1.Ticks / TimeSpan.TicksPerSecond == dt2.Ticks / TimeSpan.TicksPerSecond;

    /// <summary>A duration as services write it.</summary>
    /// <param name="duration">The number of units.</param>
    /// <param name="unit">'t' for ticks, 'M' for milliseconds, 's', 'm', 'h' or 'd'.</param>
    /// <exception cref="NotSupportedException">There is no such unit.</exception>
    public static TimeSpan ToManaged(this uint duration, char unit) => unit switch
    {
        't' => TimeSpan.FromTicks(duration),
        'M' => TimeSpan.FromMilliseconds(duration),
        's' => TimeSpan.FromSeconds(duration),
        'm' => TimeSpan.FromMinutes(duration),
        'h' => TimeSpan.FromHours(duration),
        'd' => TimeSpan.FromDays(duration),
        _ => throw new NotSupportedException($"'{unit}' is no unit of time."),
    };
}
