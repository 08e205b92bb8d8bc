using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using Zarn.Core;

namespace Zarn.Storage;

/// <summary>
/// A folder of limited size, for files that can be fetched again. When it is full, the files that haven't been used for the longest
/// time are deleted. Thread-safe.
/// </summary>
public sealed class LimitedFolder(string name, long limit = LimitedFolder.UsualLimit)
{
    private const long UsualLimit = 200 * 1024 * 1024;

    private static readonly SearchValues<char> _pathCharacters = SearchValues.Create("/\\\0");

    /// <summary>Whether a file name from outside is valid, and can't lead out of the folder.</summary>
    public static bool CanHold(string file) => file is not ("" or "." or "..") && !file.AsSpan().ContainsAny(_pathCharacters);

    /// <summary>A file name for the content of an address. Different addresses have different names.</summary>
    public static string NameFor(Uri address) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address.AbsoluteUri)).AsSpan(0, 16));

    /// <summary>The path for a file.</summary>
    public string PathOf(string file) => CanHold(file)
        ? PersistentStorageManager.GetPersistentPath(Path.Combine(name, file))
        : throw new ArgumentException($"'{file}' is no plain name.", nameof(file));

    /// <summary>The path of a file, or null when it isn't there. Marks the file as used.</summary>
    public string? Find(string file)
    {
        string path = PathOf(file);
        if (!File.Exists(path))
            return null;
        try { File.SetLastWriteTimeUtc(path, DateTime.UtcNow); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Core, "Can't mark {0} as used: {1}", file, error.Message);
        }
        return path;
    }

    /// <summary>Deletes files until the folder is small enough, and returns their names.</summary>
    /// <param name="added">The newest file, which isn't deleted, however large it is.</param>
    public IReadOnlyList<string> MakeRoom(string added)
    {
        List<string> gone = [];
        try
        {
            long size = 0;
            foreach (FileInfo file in new DirectoryInfo(PersistentStorageManager.GetPersistentPath(name)).GetFiles()
                .OrderByDescending(file => file.Name == added).ThenByDescending(file => file.LastWriteTimeUtc))
            {
                size += file.Length;
                if (size <= limit || file.Name == added)
                    continue;
                file.Delete();
                gone.Add(file.Name);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Core, "Can't make room in {0}: {1}", name, error.Message);
        }
        return gone;
    }

    public void Delete(string file) => PersistentStorageManager.DeleteFile(Path.Combine(name, file));

    public void Clear() => PersistentStorageManager.DeleteDirectory(name, recursive: true);
}
