using System.Buffers.Text;
using System.Runtime.InteropServices;
using Microsoft.Win32.SafeHandles;
using SDL;

namespace Zarn.Engine.Devices;

/// <summary>What the system knows of the machine.</summary>
public static class Machine
{
    private const string UptimeFile = "/proc/uptime";

    /// <summary>Stays open: it is read in every frame, also while nothing moves.</summary>
    private static readonly SafeFileHandle? _uptime = OpenUptime();

    /// <summary>The languages that its owner wants to read, the dearest first, as codes such as "de-DE" or "de".</summary>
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

    /// <summary>How long it has been on, sleep included where the system tells that.</summary>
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
