using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;

namespace Zarn.Engine.Windows;

/// <summary>What the screen's server refuses. Unheard, one refusal ends the whole program, be it only that OpenGL has no working driver.</summary>
internal static unsafe partial class X11Errors
{
    private static int _count;

    /// <summary>How many there were so far.</summary>
    public static int Count => Volatile.Read(ref _count);

    /// <summary>Hears them from now on, where there is such a server at all.</summary>
    public static void Hear()
    {
        try { XSetErrorHandler(&OnError); }
        catch (DllNotFoundException) { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnError(nint display, nint error)
    {
        Interlocked.Increment(ref _count);
        return 0;
    }

    [LibraryImport("libX11.so.6")]
    private static partial nint XSetErrorHandler(delegate* unmanaged[Cdecl]<nint, nint, int> handler);
}
