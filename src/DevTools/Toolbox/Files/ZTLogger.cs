using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>
/// A log file that hardly delays its callers. Any thread can queue lines, and a thread of the logger's own writes them in batches.
/// Lines from before <see cref="Initialize"/> are kept until then. Errors are written at once, with the place where they were logged.
/// </summary>
public static class ZTLogger
{
    /// <summary>The most lines that wait to be written. After that, the oldest ones are dropped.</summary>
    private const int MostWaiting = 10_000;

    private const int RoomForBatch = 5000;

    private static readonly TimeSpan _longestWait = TimeSpan.FromMilliseconds(256);
    private static readonly TimeSpan _graceOnPause = TimeSpan.FromMilliseconds(16);

    private static readonly ConcurrentQueue<LogItem> _waiting = new();
    private static readonly AutoResetEvent _wake = new(initialState: true);
    private static readonly Lock _fileLock = new();
    private static readonly StringBuilder _batch = new(RoomForBatch);

    private static volatile bool _enabled = true;
    private static volatile int _frame = -1;
    private static string? _file;
    private static Writer? _writer;

    private enum Kind
    {
        Normal,
        Warning,
        Error,
        Exception,
    }

    public static bool Enabled => _enabled;

    /// <summary>The path of the engine's own log file, for code that collects both.</summary>
    public static string? EngineLogFileName { get; private set; }

    /// <summary>Opens the file and starts to write. Further calls do nothing until <see cref="Teardown"/>.</summary>
    /// <param name="enableLog">Whether lines are accepted from now on.</param>
    /// <param name="forceLogFile">The file to use. It has precedence over all other parameters, and its folder is created if necessary.</param>
    /// <param name="fileNameSuffix">The end of the file's name, instead of date and time.</param>
    /// <param name="engineLogFileName">Saved as <see cref="EngineLogFileName"/>.</param>
    /// <param name="fileName">The file to use instead of one in the program's own folder.</param>
    /// <param name="trovelSession">Added to the file's name, unless it is negative.</param>
    /// <returns>False when the folder can't be created; then nothing has changed.</returns>
    public static bool Initialize(
        bool enableLog, string? forceLogFile = null, string? fileNameSuffix = null, string? engineLogFileName = null, string? fileName = null, int trovelSession = -1)
    {
        if (_file is not null)
            return true;
        bool isForced = !string.IsNullOrWhiteSpace(forceLogFile);
        if (isForced && !MakeDirectory(Path.GetDirectoryName(forceLogFile) ?? ""))
        {
            EngineLog.Error("No log will be created, impossible to create the log directory");
            return false;
        }
        if (isForced)
            _file = forceLogFile;
        else
            _file = string.IsNullOrEmpty(fileName) ? OwnFile(fileNameSuffix, trovelSession) : fileName;
        EngineLogFileName = engineLogFileName;
        ToogleLog(enableLog);
        return true;
    }

    /// <summary>Stops writing, and drops all lines that haven't been written.</summary>
    public static void Teardown()
    {
        StopWriting(_longestWait);
        _file = null;
        _waiting.Clear();
    }

    /// <summary>Pauses or continues the log. Lines that were queued before a pause are kept; lines logged during it are dropped.</summary>
    public static void ToogleLog(bool value)
    {
        _enabled = value;
        if (!value)
            StopWriting(_graceOnPause);
        else if (_file is not null)
            _writer ??= new Writer(_file);
    }

    /// <summary>Sets the frame number for the following lines. Called once per frame.</summary>
    public static void SetFrameCount(int newFramecount) => _frame = newFramecount;

    /// <summary>Logs a text, with arguments for its placeholders: "Loaded {0}".</summary>
    public static void LOG(string text, params object?[] args) => Queue(Kind.Normal, text, args);

    /// <summary>For the other tools of this folder, when they say what they do. The file shows no difference to <see cref="LOG"/>.</summary>
    internal static void LOGINFO(string text, params object?[] args) => Queue(Kind.Normal, text, args);

    public static void LOGWarning(string text, params object?[] args) => Queue(Kind.Warning, text, args);

    public static void LOGError(string text, params object?[] args) => Queue(Kind.Error, text, args);

    public static void LOGException(string text, params object?[] args) => Queue(Kind.Exception, text, args);

    private static void Queue(Kind kind, string text, object?[] args)
    {
        if (!_enabled)
            return;
        string message = args is [not null, ..] ? string.Format(CultureInfo.InvariantCulture, text, args) : text;
        bool isUrgent = kind is Kind.Error or Kind.Exception;
        _waiting.Enqueue(new LogItem(kind, DateTime.Now, _frame, message, isUrgent ? new StackTrace(fNeedFileInfo: true).GetFrames() : []));
        if (_waiting.Count > MostWaiting)
            _waiting.TryDequeue(out _);
        if (isUrgent)
            _wake.Set();
    }

    private static string OwnFile(string? suffix, int session)
    {
        suffix ??= DateTime.Now.ToString("yyyy-MM-dd_HH-mm-ss-fff", CultureInfo.InvariantCulture);
        string sessionPart = session < 0 ? "" : string.Create(CultureInfo.InvariantCulture, $"_trovel_session_{session}");
        return Path.Combine(Folders.Data, $"QuilletLogGame_{suffix}{sessionPart}.txt");
    }

    private static bool MakeDirectory(string folder)
    {
        try
        {
            Directory.CreateDirectory(folder);
            return true;
        }
        catch (Exception error)
        {
            EngineLog.Error($"MakeDirectory problem {folder}.  Exception: {error.Message}");
            return false;
        }
    }

    private static void StopWriting(TimeSpan grace)
    {
        _writer?.End(grace);
        _writer = null;
    }

    /// <summary>Writes all queued lines. When that fails they are lost, but the next ones are tried again.</summary>
    private static void WriteBatch(string path)
    {
        lock (_fileLock)
        {
            _batch.Clear();
            for (int left = _waiting.Count; left > 0 && _waiting.TryDequeue(out LogItem? item); left--)
                item.AppendTo(_batch);
            if (_batch.Length == 0)
                return;
            try
            {
                using StreamWriter file = new(path, append: true);
                file.Write(_batch);
            }
            catch (Exception error)
            {
                EngineLog.Warning($"Lines are missing in {path}: {error.Message}");
            }
        }
    }

    private sealed record LogItem(Kind Kind, DateTime Time, int Frame, string Message, StackFrame[] CallStack)
    {
        public void AppendTo(StringBuilder text)
        {
            char letter = Kind switch
            {
                Kind.Warning => 'W',
                Kind.Error => 'E',
                Kind.Exception => 'X',
                _ => 'I',
            };
            text.Append(CultureInfo.InvariantCulture, $"{letter} {Time:yyyy-MM-dd hh-mm-ss-fff} {Frame:00000} {Message}").AppendLine();
            foreach (StackFrame frame in CallStack)
            {
                text.Append(CultureInfo.InvariantCulture, $"{frame.GetMethod()?.Name} ({frame.GetFileLineNumber()},{frame.GetFileColumnNumber()}): {frame.GetFileName()}")
                    .AppendLine();
            }
            text.Append('\n');
        }
    }

    /// <summary>The thread that writes. When it is stopped, it finishes its current batch.</summary>
    private sealed class Writer
    {
        private readonly string _path;
        private readonly Thread _thread;
        private volatile bool _isEnding;

        public Writer(string path)
        {
            _path = path;
            _thread = new Thread(Write) { Name = "ZtLogger", IsBackground = true };
            _thread.Start();
        }

        public void End(TimeSpan grace)
        {
            _isEnding = true;
            _wake.Set();
            _thread.Join(grace);
        }

        private void Write()
        {
            while (!_isEnding)
            {
                WriteBatch(_path);
                _wake.WaitOne(_longestWait);
            }
        }
    }
}
