using System.Buffers;
using System.Security.Cryptography;
using System.Text;
using Zarn.Core;

namespace Zarn.Storage;

/// <summary>
/// Files that can be fetched again, in a folder that holds no more than so many bytes: what was unused longest goes first.
/// For any thread.
/// </summary>
public sealed class LimitedFolder(string name, long limit = LimitedFolder.UsualLimit)
{
    private const long UsualLimit = 200 * 1024 * 1024;

    private static readonly SearchValues<char> _pathCharacters = SearchValues.Create("/\\\0");

    /// <summary>Whether a name from outside is that of a file in the folder, and leads nowhere else.</summary>
    public static bool CanHold(string file) => file is not ("" or "." or "..") && !file.AsSpan().ContainsAny(_pathCharacters);

    /// <summary>A name for what comes from an address. No other address has the same.</summary>
    public static string NameFor(Uri address) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(address.AbsoluteUri)).AsSpan(0, 16));

    /// <summary>Where a file belongs.</summary>
    public string PathOf(string file) => CanHold(file)
        ? PersistentStorageManager.GetPersistentPath(Path.Combine(name, file))
        : throw new ArgumentException($"'{file}' is no plain name.", nameof(file));

    /// <summary>Where a file is, if it is there. It counts as used just now.</summary>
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

    /// <summary>Deletes what is too much, and tells the names.</summary>
    /// <param name="added">The file that has just come, which stays whatever its size.</param>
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
