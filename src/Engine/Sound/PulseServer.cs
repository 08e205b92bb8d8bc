using System.Runtime.InteropServices;

namespace Zarn.Engine.Sound;

/// <summary>
/// The sound server of most Linux desktops. SDL brings the whole program down when there is one without any output, as on some machines
/// without a sound card, so it is asked before.
/// </summary>
internal static unsafe partial class PulseServer
{
    private const int Playback = 1, Float32 = 5, NoSuchThing = 5;

    /// <summary>Whether it runs but has nothing to play on. Without a server there may be other ways to be heard.</summary>
    public static bool IsWithoutOutput
    {
        get
        {
            Format format = new(Float32, Synthesizer.Rate, Synthesizer.Channels);
            int error = 0;
            try
            {
                nint stream = Open(null, "ZARN", Playback, null, "", &format, null, null, &error);
                if (stream != 0)
                    Close(stream);
                return error == NoSuchThing;
            }
            catch (DllNotFoundException)
            {
                return false;
            }
        }
    }

    [LibraryImport("libpulse-simple.so.0", EntryPoint = "pa_simple_new", StringMarshalling = StringMarshalling.Utf8)]
    private static partial nint Open(string? server, string program, int direction, string? device, string stream, Format* format, void* channels, void* buffers, int* error);

    [LibraryImport("libpulse-simple.so.0", EntryPoint = "pa_simple_free")]
    private static partial void Close(nint stream);

    private readonly record struct Format(int Samples, uint Rate, byte Channels);
}
