using System.Buffers.Text;
using Microsoft.Win32.SafeHandles;

namespace Zarn.Engine.Devices;

/// <summary>What the system knows of the machine.</summary>
internal static class Machine
{
    private const string UptimeFile = "/proc/uptime";

    /// <summary>Stays open: it is read in every frame, also while nothing moves.</summary>
    private static readonly SafeFileHandle? _uptime = OpenUptime();

    /// <summary>How long it has been on, sleep included where the system tells that.</summary>
    public static TimeSpan Uptime
    {
        get
        {
            Span<byte> text = stackalloc byte[64];
            return _uptime is not null && Utf8Parser.TryParse(text[..RandomAccess.Read(_uptime, text, 0)], out double seconds, out _)
                ? TimeSpan.FromSeconds(seconds)
                : TimeSpan.FromMilliseconds(Environment.TickCount64);
        }
    }

    private static SafeFileHandle? OpenUptime()
    {
        try
        {
            return File.OpenHandle(UptimeFile);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
