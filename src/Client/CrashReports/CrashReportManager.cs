using System.Globalization;
using System.Text;
using Zarn.Core;

namespace Zarn.CrashReports;

/// <summary>Makes sure that errors are noticed: writes uncaught exceptions to the log, and reports of all serious errors if these are switched on.</summary>
public sealed class CrashReportManager(CrashReportSettings settings)
{
    private const int LongestLog = 64 * 1024;

    /// <summary>Parts of the log messages that are written when this class sees the process end.</summary>
    private const string FreezeMark = "[Watchdog] Freeze Detected", UnhandledMark = "Unhandled exception thrown : ";

    private CrashReportClient? _client;

    /// <summary>Adds to each report what a developer wants to have in it. Called on the thread that writes it.</summary>
    public Func<Report, Report>? Complete { get; set; }

    public void Init()
    {
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
        TaskScheduler.UnobservedTaskException += OnUnobservedTaskException;
        if (!settings.Enable)
            return;
        _client = new CrashReportClient(Logger.Instance, settings, report => Complete?.Invoke(report) ?? report);
        Logger.Instance.Add(_client);
        ReportLastRun();
    }

    public void Shutdown()
    {
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        TaskScheduler.UnobservedTaskException -= OnUnobservedTaskException;
        if (_client is null)
            return;
        Logger.Instance.Remove(_client);
        _client.Dispose();
        _client = null;
    }

    /// <summary>Sets the player's session for the following reports.</summary>
    public void UpdateGameSession(CrashSession session)
    {
        if (_client is not null)
            _client.Session = session;
    }

    /// <summary>Writes a report on request. Thread-safe.</summary>
    public void TriggerReport(Report report) => _client?.TriggerReport(report);

    /// <summary>Reports an operation that never ended. Called on the watchdog's thread.</summary>
    public void TriggerWatchdogReport(WatchdogMetadata frozen)
    {
        string message = $"{FreezeMark} in {frozen.Name}";
        TriggerReport(new Report(ReportType.Assert, ReportSubType.Freeze, message, frozen.StackTrace, frozen.Line.ToString(CultureInfo.InvariantCulture)));
        Logger.WarningLocal(LogCategory.Core, "{0}", message);
    }

    /// <summary>
    /// Reports that the last run has ended without closing its log. That happens when native code crashes; for a freeze or an uncaught
    /// exception there is a report already.
    /// </summary>
    private void ReportLastRun()
    {
        if (LogFile.TakeUnfinished(LongestLog) is not { } log || log.Contains(FreezeMark, StringComparison.Ordinal) || log.Contains(UnhandledMark, StringComparison.Ordinal))
            return;
        TriggerReport(new Report(ReportType.Exception, ReportSubType.Default, $"The last run broke off after: {log[(log.LastIndexOf('\n') + 1)..]}", "")
        {
            Files = [("LastRun.log", Encoding.UTF8.GetBytes(log))],
        });
    }

    private void OnUnhandledException(object sender, UnhandledExceptionEventArgs e)
    {
        string exception = $"{e.ExceptionObject}";
        if (e.IsTerminating && _client is { } client)
        {
            // This report is always written, even shortly after another one, because the process is ending.
            Logger.Instance.Remove(client);
            client.TriggerReport(Report.OfException(exception) ?? new Report(ReportType.Exception, ReportSubType.Default, exception, ""));
            client.Dispose();
        }
        Logger.ErrorLocal(LogCategory.Core, $"{UnhandledMark}{{0}}", exception);
    }

    private static void OnUnobservedTaskException(object? sender, UnobservedTaskExceptionEventArgs e) =>
        Logger.ErrorLocal(LogCategory.Core, "Unhandled exception thrown in task : {0}", e.Exception);
}
