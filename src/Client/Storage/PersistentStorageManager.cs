using System.Security.Cryptography;
using System.Text;
using System.Text.Json;
using Zarn.Core;
using Zarn.Core.Json;
using Zarn.Engine.Devices;

namespace Zarn.Storage;

/// <summary>Reads and writes files in the program's data folder, and objects in encrypted JSON files. Thread-safe.</summary>
public sealed class PersistentStorageManager(StorageSettings settings)
{
    private readonly FileCipher _cipher = new(settings);

    /// <summary>The data folder.</summary>
    public static string PersistentDataPath => Folders.Data;

    /// <summary>
    /// The full path of a file in the data folder. Throws when it leads out of the folder, because some paths come from the network.
    /// </summary>
    public static string GetPersistentPath(string path)
    {
        string root = Path.TrimEndingDirectorySeparator(Path.GetFullPath(PersistentDataPath));
        string full = Path.GetFullPath(Path.Combine(root, path));
        return full == root || full.StartsWith(root + Path.DirectorySeparatorChar, StringComparison.Ordinal)
            ? full
            : throw new ArgumentException($"'{path}' leads out of the folder of the program.", nameof(path));
    }

    /// <summary>When a file was last written, in UTC. A date far in the past when it doesn't exist or can't be read.</summary>
    public static DateTime GetFileLastWriteTime(string path)
    {
        try { return File.GetLastWriteTimeUtc(GetPersistentPath(path)); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return default; }
    }

    public static void DeleteFile(string path) => Delete(path, static file =>
    {
        if (File.Exists(file))
            File.Delete(file);
    });

    public static void DeleteDirectory(string path, bool recursive) => Delete(path, folder =>
    {
        if (Directory.Exists(folder))
            Directory.Delete(folder, recursive);
    });

    /// <summary>Deletes the files that match a pattern, such as "*.png". Folders aren't deleted.</summary>
    public static void DeleteAllFilesInDirectory(string path, string pattern, SearchOption option)
    {
        string folder = GetPersistentPath(path);
        if (!Directory.Exists(folder))
            return;
        foreach (string file in Directory.GetFiles(folder, pattern, option))
            File.Delete(file);
    }

    /// <summary>Saves an object. Returns false when that fails; the old file is then unchanged.</summary>
    public bool SaveJsonToFile<T>(string filepath, T obj)
    {
        try
        {
            byte[] json = Encoding.UTF8.GetBytes(JsonHelper.ToJson(obj));
            return Folders.Replace(GetPersistentPath(filepath), _cipher.Encrypt(json));
        }
        catch (Exception error) when (error is ArgumentException or JsonException or NotSupportedException)
        {
            Logger.WarningAll(LogCategory.Core, "Cannot save data to persistent storage. Error {0}", error.Message);
            return false;
        }
    }

    /// <summary>Reads an object. Returns the default when there is none, or it can't be read.</summary>
    public T? LoadJsonFromFile<T>(string filepath)
    {
        try
        {
            string path = GetPersistentPath(filepath);
            return File.Exists(path) ? JsonHelper.ParseJson<T>(Encoding.UTF8.GetString(_cipher.Decrypt(File.ReadAllBytes(path)))) : default;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException
            or CryptographicException or JsonException or NotSupportedException)
        {
            Logger.WarningAll(LogCategory.Core, "Unable to get value from cache file {0}. Error: {1}", filepath, error.Message);
            return default;
        }
    }

    /// <summary>A file that can't be deleted stays, and that is only logged.</summary>
    private static void Delete(string path, Action<string> delete)
    {
        try
        {
            delete(GetPersistentPath(path));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Core, "Can't delete {0}: {1}", path, error.Message);
        }
    }
}

/// <summary>The password for the encryption of files. Files that were written with another one can't be read.</summary>
public sealed record StorageSettings
{
    public string PassPhrase { get; init; } = "";

    public string Salt { get; init; } = "";
}
