using System.Globalization;
using System.Text;
using Zarn.Engine.Devices;

namespace Zarn.Core;

/// <summary>Writes the log of this run to a text file, for the search for faults. The files of the last few runs are kept.</summary>
public sealed class LogFile : LoggerInterface, IDisposable
{
    private const int RunsKept = 10;
    private const int LongestFile = 4 * 1024 * 1024;

    /// <summary>The first line of every log, and the last line of each log that was closed properly. Logs of earlier versions have neither.</summary>
    private const string Begin = "The beginning", End = "The end";

    private static string? _own;

    private readonly Lock _lock = new();
    private StreamWriter? _file;

    static LogFile() => Statics.OnReset(static () => _own = null);

    public LogFile() : base(LogCapacity.System)
    {
        try
        {
            Directory.CreateDirectory(Folder);
            foreach (string old in Directory.GetFiles(Folder, "*.log").Order().SkipLast(RunsKept - 1))
                File.Delete(old);
            string name = DateTime.UtcNow.ToString("yyyy-MM-dd HH-mm-ss-fff", CultureInfo.InvariantCulture);
            FileStreamOptions options = new() { Mode = FileMode.Create, Access = FileAccess.Write, Share = FileShare.ReadWrite };
            if (!OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            _own = Path.Combine(Folder, $"{name}.log");
            _file = new StreamWriter(_own, options) { AutoFlush = true };
            _file.WriteLine(Begin);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // The game works without a log file.
            Console.Error.WriteLine($"There is no log file: {error.Message}");
        }
    }

    public static string Folder => Path.Combine(Folders.Data, "logs");

    /// <summary>
    /// The last lines of the previous run's log, if it wasn't closed: the process was killed, or native code has crashed. Returned only
    /// once; null otherwise.
    /// </summary>
    /// <param name="longest">The most bytes to return.</param>
    public static string? TakeUnfinished(int longest)
    {
        try
        {
            if (!Directory.Exists(Folder) || Directory.GetFiles(Folder, "*.log").Where(static log => log != _own).Max() is not { } last)
                return null;
            using FileStream file = File.Open(last, FileMode.Open, FileAccess.ReadWrite, FileShare.ReadWrite);
            using StreamReader reader = new(file);
            if (reader.ReadLine() != Begin)
                return null;
            reader.DiscardBufferedData();
            file.Position = Math.Max(0, file.Length - longest);
            string text = reader.ReadToEnd().TrimEnd();
            if (text == Begin || text.EndsWith(End, StringComparison.Ordinal))
                return null;
            file.Write(Encoding.UTF8.GetBytes($"{End}\n"));
            return text;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    /// <summary>Leaves out messages about retries, because the final result is logged anyway.</summary>
    public override bool Takes(LogLevel level, LogCapacity reach, LogCategory category) =>
        level >= LogLevel.Info && category != LogCategory.RetryMechanism && base.Takes(level, reach, category);

    public override void Write(LogCategory category, LogLevel level, string message)
    {
        lock (_lock)
        {
            if (_file is null)
                return;
            try
            {
                _file.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{DateTime.UtcNow:HH:mm:ss.fff} {level,-7} {category}: {message}"));
                if (_file.BaseStream.Position < LongestFile)
                    return;
            }
            catch (IOException)
            {
                // The disk is full. What has been written so far stays.
            }
            Close();
        }
    }

    public void Dispose()
    {
        lock (_lock)
            Close();
    }

    private void Close()
    {
        // On a full disk, this line can't be written either.
        try { _file?.WriteLine(End); }
        catch (IOException) { }
        try { _file?.Dispose(); }
        catch (IOException) { }
        _file = null;
    }
}
