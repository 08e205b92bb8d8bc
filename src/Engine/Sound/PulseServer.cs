using System.Runtime.InteropServices;

namespace Zarn.Engine.Sound;

/// <summary>
/// The sound server of most Linux desktops. If it runs but has no output, as on some machines without a sound card, SDL would crash the
/// program. So the server is asked first.
/// </summary>
internal static unsafe partial class PulseServer
{
    private const int Playback = 1, Float32 = 5, NoSuchThing = 5;

    /// <summary>Whether the server has an output. Null without a server; then there may be other ways to play sound.</summary>
    public static bool? HasOutput
    {
        get
        {
            Format format = new(Float32, Synthesizer.Rate, Synthesizer.Channels);
            int error = 0;
            try
            {
                nint stream = Open(null, "ZARN", Playback, null, "", &format, null, null, &error);
                if (stream == 0)
                    return error == NoSuchThing ? false : null;
                Close(stream);
                return true;
            }
            catch (DllNotFoundException)
            {
                return null;
            }
        }
    }

    [LibraryImport("libpulse-simple.so.0", EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? server, string program, int direction, string? device, string stream, Format* format, void* channels, void* buffers, int* error);

    [LibraryImport("libpulse-simple.so.0", EntryPoint = "pa_simple_free")]
    private static partial void Close(nint stream);

    private readonly record struct Format(int Samples, uint Rate, byte Channels);
}
