using System.Runtime.InteropServices;

namespace Zarn.Engine.Devices;

/// <summary>The memory that libraries outside .NET take: drawings, textures, the database.</summary>
public static partial class LibraryMemory
{
    // M_MMAP_THRESHOLD and M_ARENA_MAX.
    private const int LeastGivenBack = -3, MostPools = -8;

    /// <summary>
    /// Has pictures given back to the system as soon as they are free, and lets threads share a few pools. Left to itself glibc keeps holes
    /// in dozens, a tenth of all memory after some minutes of play. Call it first: pools that are there stay.
    /// </summary>
    public static void KeepSmall()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            SetOption(MostPools, 4);
            SetOption(LeastGivenBack, 1 << 20);
        }
        catch (DllNotFoundException) { /* another C library, with habits of its own */ }
    }

    [LibraryImport("libc.so.6", EntryPoint = "mallopt")]
    private static partial void SetOption(int option, int value);
}
