using System.Runtime.InteropServices;

namespace Zarn.Engine.Devices;

/// <summary>Limits the memory that native libraries take, for drawings, textures and the database.</summary>
public static partial class LibraryMemory
{
    // The numbers of M_MMAP_THRESHOLD and M_ARENA_MAX.
    private const int LeastGivenBack = -3, MostPools = -8;

    /// <summary>
    /// Returns the memory of pictures to the system as soon as they are free, and lets threads share a few memory pools. By default
    /// glibc keeps dozens of pools with unused gaps, a tenth of all memory after some minutes of play. Call it first, because existing
    /// pools stay.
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
