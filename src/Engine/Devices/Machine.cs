using System.Buffers.Text;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using SDL;

namespace Zarn.Engine.Devices;

/// <summary>What the operating system says about the machine.</summary>
public static class Machine
{
    private const string UptimeFile = "/proc/uptime";

    /// <summary>Kept open, because it is read in every frame.</summary>
    private static readonly SafeFileHandle? _uptime = OpenUptime();

    /// <summary>The languages that the player has chosen in the system, the preferred one first, as codes such as "de-DE" or "de".</summary>
    public static unsafe IReadOnlyList<string> Languages
    {
        get
        {
            int count;
            SDL_Locale** locales = SDL3.SDL_GetPreferredLocales(&count);
            if (locales is null)
                return [];
            string[] codes = new string[count];
            for (int i = 0; i < count; i++)
            {
                string? language = Marshal.PtrToStringUTF8((nint)locales[i]->language), country = Marshal.PtrToStringUTF8((nint)locales[i]->country);
                codes[i] = string.IsNullOrEmpty(country) ? $"{language}" : $"{language}-{country}";
            }
            SDL3.SDL_free((nint)locales);
            return codes;
        }
    }

    /// <summary>How long the machine has been on. Includes the time that it has slept, where the system tells that.</summary>
    internal static TimeSpan Uptime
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
