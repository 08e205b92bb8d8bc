using System.Diagnostics.CodeAnalysis;
using System.Security.Cryptography;
using System.Text;
using Zarn.Engine.Devices;
using Zarn.Storage;

namespace Zarn.DevTools.Toolbox.Advertising;

/// <summary>File operations for adding libraries to a build.</summary>
public static class SystemHelper
{
    private const string Description = ".meta";

    /// <summary>The MD5 of an ASCII text, in capitals.</summary>
    [SuppressMessage("Security", "CA5351", Justification = "It names things, and protects nothing.")]
    public static string CreateMD5(string input) => Convert.ToHexString(MD5.HashData(Encoding.ASCII.GetBytes(input)));

    /// <summary>
    /// The device's id for advertisement networks. A hash, because the game's own id must stay secret: it opens the player's profile.
    /// </summary>
    public static string GetDeviceId() => CreateMD5(DeviceId.Get());

    /// <summary>Deletes a folder in the game's content, with its description file.</summary>
    public static void DeleteDirectoryFromAssets(string folder)
    {
        string path = Find(folder);
        if (!Directory.Exists(path))
            return;
        Directory.Delete(path, recursive: true);
        File.Delete(path + Description);
    }

    public static void DeleteFileFromAssets(string file) => DeleteFile(Find(file));

    /// <summary>Deletes a file, with its description file.</summary>
    public static void DeleteFile(string path)
    {
        if (!File.Exists(path))
            return;
        File.Delete(path);
        File.Delete(path + Description);
    }

    /// <summary>Appends a text to a file, unless the file contains it.</summary>
    public static void AddLineToFile(string content, string filePath)
    {
        if (!Holds(filePath, content))
            File.AppendAllText(filePath, content);
    }

    /// <summary>Removes a text from a file.</summary>
    public static void RemoveLineFromFile(string content, string filePath)
    {
        if (Holds(filePath, content))
            File.WriteAllText(filePath, File.ReadAllText(filePath).Replace(content, "", StringComparison.Ordinal));
    }

    /// <summary>Writes a file. Returns false when it exists and may not be overwritten.</summary>
    public static bool CreateFile(string fileContents, string filePath, bool overwrite)
    {
        if (!overwrite && File.Exists(filePath))
            return false;
        File.WriteAllText(filePath, fileContents);
        return true;
    }

    private static bool Holds(string path, string content) => File.Exists(path) && File.ReadAllText(path).Contains(content, StringComparison.Ordinal);

    /// <summary>The path of a content folder. Folders elsewhere are refused.</summary>
    private static string Find(string name)
    {
        string path = Path.GetFullPath(Path.Combine(Folders.Content, name));
        return path.StartsWith(Folders.Content + Path.DirectorySeparatorChar, StringComparison.Ordinal) ? path : throw new ArgumentException($"{name} isn't part of the content", nameof(name));
    }
}
