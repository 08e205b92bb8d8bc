using System.Globalization;

namespace Zarn.Engine.Devices;

/// <summary>What the system knows of the machine.</summary>
internal static class Machine
{
    private const string UptimeFile = "/proc/uptime";

    /// <summary>How long it has been on, sleep included where the system tells that.</summary>
    public static TimeSpan Uptime
    {
        get
        {
            try
            {
                string seconds = File.ReadAllText(UptimeFile).Split(' ')[0];
                return TimeSpan.FromSeconds(double.Parse(seconds, CultureInfo.InvariantCulture));
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException or FormatException)
            {
                return TimeSpan.FromMilliseconds(Environment.TickCount64);
            }
        }
    }
}
