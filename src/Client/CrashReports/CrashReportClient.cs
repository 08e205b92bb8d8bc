using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using Zarn.Core;
using Zarn.Engine.Devices;
using Zarn.Online.Errors;

namespace Zarn.CrashReports;

/// <summary>Reads the log and writes a report for each kind of error, once for each and not too many at a time.</summary>
internal sealed class CrashReportClient : LocalLogger, IDisposable
{
    /// <summary>Errors in these areas are caused by the network or the league, and aren't reported.</summary>
    private static readonly string[] _notReported =
    [
        ServiceError.LogMark,
        .. new[] { LogCategory.Velservices, LogCategory.Online, LogCategory.Roaming, LogCategory.LiveData, LogCategory.Store, LogCategory.PrimaryStore, LogCategory.Claims }
            .Select(static category => $"][{category}]["),
    ];

    /// <summary>Nor are these exceptions, in any area.</summary>
    private static readonly string[] _notMishaps = [nameof(OnlineException), nameof(HttpRequestException), nameof(WebSocketException)];

    private static readonly TimeSpan _pauseBetweenReports = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan _patienceAtExit = TimeSpan.FromSeconds(5);

    private const int MostReportsKept = 50;

    private readonly CrashReportSettings _settings;
    private readonly Func<Report, Report> _complete;
    private readonly RollingLog _log = new();
    private readonly HashSet<uint> _reportedStacks = [];
    private readonly Lock _lock = new();
    private readonly BlockingCollection<Report> _queue = [];
    private readonly Thread _writer;
    private long? _lastReport;

    public CrashReportClient(Logger logger, CrashReportSettings settings, Func<Report, Report> complete) : base(logger, LogCapacity.System)
    {
        (_settings, _complete) = (settings, complete);
        _writer = new Thread(WriteReports) { Name = "Crash reports", IsBackground = true };
        _writer.Start();
    }

    public static string Folder => Path.Combine(Folders.Data, "crashes");

    public CrashSession? Session { get; set; }

    /// <summary>Writes a report, even when the same one was written before.</summary>
    public void TriggerReport(Report report)
    {
        if (!_queue.IsAddingCompleted)
            _queue.Add(report);
    }

    /// <summary>Finishes the reports that have been started. Waits for a few seconds at most.</summary>
    public void Dispose()
    {
        if (_queue.IsAddingCompleted)
            return;
        _queue.CompleteAdding();
        if (_writer.Join(_patienceAtExit))
            _queue.Dispose();
    }

    protected override void WriteLine(LogLevel level, string line)
    {
        _log.Append(line);
        if (level < LogLevel.Error)
            return;

        Report? report = Report.OfException(line);
        bool isSent = report is not null
            ? _settings.SendExceptions && !_notMishaps.Any(report.Message.Contains)
            : (level == LogLevel.Critical ? _settings.SendAsserts : _settings.SendErrors) && !_notReported.Any(line.Contains);
        if (!isSent)
            return;
        report ??= new Report(ReportType.Assert, ReportSubType.Default, line, CallersStack());
        string? obstacle = FindObstacle(report.StackTrace);
        Logger.DebugLocal(LogCategory.Cragmoor, "{0} {1} report from Engine log with level {2}, message '{3}'",
            obstacle is null ? "Generating" : $"Ignoring due to {obstacle}:", report.Type, level, report.Message);
        if (obstacle is null)
            TriggerReport(report);
    }

    /// <summary>The stack of the code that has logged, without the log's own methods.</summary>
    private static string CallersStack() =>
        string.Join('\n', new StackTrace(fNeedFileInfo: true).ToString().Split('\n')
            .SkipWhile(line => line.Contains(nameof(CrashReportClient), StringComparison.Ordinal) || line.Contains("Zarn.Core.Lo", StringComparison.Ordinal)));

    /// <summary>Why an error with this stack isn't reported; null when it is.</summary>
    private string? FindObstacle(string stack)
    {
        lock (_lock)
        {
            if (_lastReport is { } last && Stopwatch.GetElapsedTime(last) < _pauseBetweenReports)
                return "pending flush";
            if (!_reportedStacks.Add(Report.Hash(stack)))
                return "already seen callstack";
            _lastReport = Stopwatch.GetTimestamp();
            return null;
        }
    }

    private void WriteReports()
    {
        foreach (Report report in _queue.GetConsumingEnumerable())
        {
            try
            {
                Write(report);
            }
            catch (Exception error)
            {
                // Only a warning, because an error would cause another report.
                Logger.WarningLocal(LogCategory.Cragmoor, "Failed to write a crash report: {0}", error);
            }
        }
    }

    private void Write(Report report)
    {
        bool isEncrypted = _settings.TransmissionMode == TransmissionMode.SaveToEncryptedFile;
        string path = Path.Combine(Folder, $"{report.Time:yyyyMMddTHHmmssfff}_{Report.Hash(report.StackTrace)}.creport");
        Logger.InfoLocal(LogCategory.Cragmoor, "Writing {0} report to {1}", isEncrypted ? "encrypted" : "plain-text", path);
        byte[] message = ReportMessage.Write(_complete(report), Session, _log.ToString());
        if (!Folders.Replace(path, isEncrypted ? ReportCipher.Seal(message, _settings.Key) : message))
            return;

        // Nobody may ever collect the reports, so old ones are deleted.
        foreach (string old in Directory.GetFiles(Folder, "*.creport").Order().SkipLast(MostReportsKept))
            File.Delete(old);
    }
}
