using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Zarn.Engine.Devices;

namespace Zarn.Engine.Windows;

/// <summary>
/// What the screen's server refuses, and its end. Unheard, one refusal ends the whole program, be it only that OpenGL has no working driver.
/// </summary>
internal static unsafe partial class X11Errors
{
    private static int _count;
    private static bool _isServerGone;

    /// <summary>How many there were so far.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>Hears them from now on, where there is such a server at all.</summary>
    public static void Hear()
    {
        try
        {
            XSetErrorHandler(&OnError);
            XSetIOErrorHandler(&OnServerGone);
        }
        catch (DllNotFoundException) { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error)
    {
        Interlocked.Increment(ref _count);
        return 0;
    }

    /// <summary>
    /// There is no way back from here. Unheard, every thread that notices it ends the program in order, several at once, and that crashes;
    /// so the first ends it on the spot. Whatever must last is on the disk.
    /// </summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnServerGone(nint display)
    {
        if (Interlocked.Exchange(ref _isServerGone, true))
            Thread.Sleep(Timeout.Infinite);
        EngineLog.Warning("The screen is gone, and the game with it.");
        Preferences.Flush();
        EndProcess(1);
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetIOErrorHandler(delegate* unmanaged[Cdecl]<nint, int> handler);

    [LibraryImport("libc", EntryPoint = "_exit")]
    private static partial void EndProcess(int code);
}
