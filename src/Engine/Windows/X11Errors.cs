using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Zarn.Engine.Devices;

namespace Zarn.Engine.Windows;

/// <summary>
/// Catches errors of the X server. By default a single one ends the program, even if it only says that OpenGL has no working driver.
/// </summary>
internal static unsafe partial class X11Errors
{
    private static int _count;
    private static bool _isServerGone;

    /// <summary>The number of errors so far.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>Starts to catch errors, if the system has X11.</summary>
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
    /// The connection to the X server is lost, and the program must end. By default every thread that notices it would do that, several
    /// at once, and crash. So the first one ends the process at once, after the settings have been saved.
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
