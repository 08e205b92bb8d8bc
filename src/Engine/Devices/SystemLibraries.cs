using System.Runtime.InteropServices;

namespace Zarn.Engine.Devices;

/// <summary>Checks for the system's libraries that the program needs. Most systems have them.</summary>
internal static class SystemLibraries
{
    /// <summary>Throws with a message that names the packages to install, when any of these files can't be loaded.</summary>
    /// <exception cref="InvalidOperationException">At least one is missing.</exception>
    public static void Demand(params string[] files)
    {
        string[] missing = OperatingSystem.IsLinux() ? Array.FindAll(files, static file => !NativeLibrary.TryLoad(file, out _)) : [];
        if (missing.Length > 0)
            throw new InvalidOperationException(
                $"The window needs {string.Join(" and ", missing)}. On Debian and its like, install as root: apt-get install {string.Join(' ', missing.Select(PackageOf))}");
    }

    /// <summary>
    /// The Debian package of a file. It is named after the file and its version: libXext.so.6 is in libxext6, libX11.so.6 in libx11-6.
    /// </summary>
    internal static string PackageOf(string file)
    {
        string[] parts = file.ToLowerInvariant().Split(".so.");
        return char.IsAsciiDigit(parts[0][^1]) ? $"{parts[0]}-{parts[1]}" : parts[0] + parts[1];
    }
}
