namespace Zarn.Engine.Devices;

/// <summary>The folders of the program's files.</summary>
public static class Folders
{
    private const int ProbeLength = 64 * 1024;

    /// <summary>With less free space than this, in bytes, a program that saves more than a few settings will soon fail.</summary>
    private const long LeastRoom = 8 * 1024 * 1024;

    private static string? _data;

    /// <summary>
    /// The folder for everything that is kept until the next start. Set once when the program starts; tests set their own. When the
    /// system doesn't allow to use the folder, the program still starts, so that it can say so in its window.
    /// </summary>
    public static string Data
    {
        get => _data ??= Make(Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "zarn"));
        set => _data = Make(value);
    }

    /// <summary>The folder of files that come with the program: texts, pictures and tables.</summary>
    public static string Content { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Whether files can be written to the data folder now.</summary>
    public static Room Room
    {
        get
        {
            string probe = Path.Combine(Data, "probe");
            try
            {
                File.WriteAllBytes(probe, new byte[ProbeLength]);
                return HasRoom ? Room.Free : Room.None;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                return HasRoom ? Room.Forbidden : Room.None;
            }
            finally
            {
                Remove(probe);
            }
        }
    }

    private static bool HasRoom
    {
        get
        {
            try { return new DriveInfo(Data).AvailableFreeSpace >= LeastRoom; }
            // Only a full disk counts here, not a folder that is missing or can't be read.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return true; }
        }
    }

    /// <summary>
    /// Replaces a file so that it is never half written, even when the program is killed: it is either the old one or the new one. Only
    /// the player can read it. Returns false when it can't be written; the old file then stays.
    /// </summary>
    public static bool Replace(string path, ReadOnlySpan<byte> bytes)
    {
        string draft = $"{path}.{Environment.CurrentManagedThreadId}.new";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.None };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using (FileStream file = new(draft, options))
            {
                file.Write(bytes);
                file.Flush(flushToDisk: true);
            }
            File.Move(draft, path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"Can't write {Path.GetFileName(path)}: {error.Message}");
            Remove(draft);
            return false;
        }
    }

    private static string Make(string folder)
    {
        try { Directory.CreateDirectory(folder); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineLog.Warning($"Can't make the folder for what is kept: {error.Message}"); }
        return Path.GetFullPath(folder);
    }

    private static void Remove(string draft)
    {
        try { File.Delete(draft); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { EngineLog.Warning($"Can't remove a draft: {error.Message}"); }
    }
}

/// <summary>Whether files can be written to a folder.</summary>
public enum Room
{
    Free,
    None,
    Forbidden,
}
