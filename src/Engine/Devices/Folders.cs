namespace Zarn.Engine.Devices;

/// <summary>Where the program keeps its files.</summary>
public static class Folders
{
    private const int ProbeLength = 64 * 1024;

    /// <summary>Below this many bytes a program that writes more than a few settings comes to its end soon.</summary>
    private const long LeastRoom = 8 * 1024 * 1024;

    private static string? _data;

    /// <summary>
    /// What must be there at the next start. Set once at the start of the program; a test sets its own. When the system forbids the
    /// folder, the program still starts, and can say so in its window.
    /// </summary>
    public static string Data
    {
        get => _data ??= Make(Path.Combine(
            Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "zarn"));
        set => _data = Make(value);
    }

    /// <summary>What was built with the program: texts, pictures, tables.</summary>
    public static string Content { get; } = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Whether anything can be written there now.</summary>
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
            // A folder that isn't there, or can't be looked into, is no full disk.
            catch (Exception error) when (error is IOException or UnauthorizedAccessException) { return true; }
        }
    }

    /// <summary>
    /// Writes a file so that it is whole at any moment, the old one or the new one, even when the program is killed. Nobody but the
    /// player can read it. Returns false when it can't be written; the old one is still there then.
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

/// <summary>What a folder says to whoever wants to write into it.</summary>
public enum Room
{
    Free,
    None,
    Forbidden,
}
