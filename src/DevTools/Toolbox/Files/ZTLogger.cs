using System.Collections.Concurrent;
using System.Diagnostics;
using System.Globalization;
using System.Text;
using Zarn.Engine.Devices;

namespace Zarn.DevTools.Toolbox.Files;

/// <summary>
/// A log file that costs its callers next to nothing: any thread queues lines, and a thread of the logger's own appends them in
/// batches. Lines from before <see cref="Initialize"/> wait for it. Errors are written at once and tell where they were logged.
/// </summary>
public static class ZTLogger
{
    /// <summary>While nobody writes, the oldest lines make room.</summary>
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

    /// <summary>The engine's own log beside this one, for whoever collects both.</summary>
    public static string? EngineLogFileName { get; private set; }

    /// <summary>Chooses the file and begins to write. Once that is done, further calls change nothing until <see cref="Teardown"/>.</summary>
    /// <param name="enableLog">Whether lines are taken from now on.</param>
    /// <param name="forceLogFile">The file, before all others. Its folder is made when it is missing.</param>
    /// <param name="fileNameSuffix">What tells one run's file from the next, in place of date and time.</param>
    /// <param name="engineLogFileName">Kept as <see cref="EngineLogFileName"/>.</param>
    /// <param name="fileName">The file, in place of one among the program's own.</param>
    /// <param name="trovelSession">Becomes part of the file's name, unless it is negative.</param>
    /// <returns>False when the folder can't be made; then nothing is set up.</returns>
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

    /// <summary>Ends the writing and forgets the file, and every line that isn't written yet.</summary>
    public static void Teardown()
    {
        StopWriting(_longestWait);
        _file = null;
        _waiting.Clear();
    }

    /// <summary>Pauses or goes on. Lines that wait are kept; those logged during the pause are not.</summary>
    public static void ToogleLog(bool value)
    {
        _enabled = value;
        if (!value)
            StopWriting(_graceOnPause);
        else if (_file is not null)
            _writer ??= new Writer(_file);
    }

    /// <summary>The frame that later lines belong to. Called once a frame.</summary>
    public static void SetFrameCount(int newFramecount) => _frame = newFramecount;

    /// <summary>Logs a text as it stands, or with arguments in its places: "Loaded {0}".</summary>
    public static void LOG(string text, params object?[] args) => Queue(Kind.Normal, text, args);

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

    /// <summary>Appends what waits now. A batch that can't be written is lost; the next one is tried again.</summary>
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

    /// <summary>The thread that writes. Told to end, it still finishes the batch it is at.</summary>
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
