namespace Zarn.DevTools.Toolbox;

/// <summary>Additional methods for dates.</summary>
public static class DateTimeExtensions
{
    /// <summary>Whether two dates name the same second. Time zones are ignored.</summary>
    public static bool EqualsUpToSeconds(this DateTime dt1, DateTime dt2) => dt1.Ticks / TimeSpan.TicksPerSecond == dt2.Ticks / TimeSpan.TicksPerSecond;
}
