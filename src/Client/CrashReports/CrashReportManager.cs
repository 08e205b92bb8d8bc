using System.Globalization;
using Zarn.Core;
using Zarn.Watchdog;

namespace Zarn.CrashReports;

/// <summary>Sees to it that no mishap goes unnoticed: exceptions that nobody caught reach the log, and what is serious becomes a report.</summary>
public sealed class CrashReportManager(CrashReportSettings settings)
{
    private CrashReportClient? _client;

    public void Init()
    {
        if (_client is not null || !settings.Enable)
            return;
        _client = new CrashReportClient(Logger.Instance, settings);
        Logger.Instance.Add(_client);
        AppDomain.CurrentDomain.UnhandledException += OnUnhandledException;
        TaskScheduler.UnobservedTaskException += OnUnobservedTaskException;
    }

    public void Shutdown()
    {
        if (_client is null)
            return;
        AppDomain.CurrentDomain.UnhandledException -= OnUnhandledException;
        TaskScheduler.UnobservedTaskException -= OnUnobservedTaskException;
        Logger.Instance.Remove(_client);
        _client.Dispose();
        _client = null;
    }

    /// <summary>Tells who plays, for the reports to come.</summary>
    public void UpdateGameSession(CrashSession session)
    {
        if (_client is not null)
            _client.Session = session;
    }

    /// <summary>Reports something on request. For any thread.</summary>
    public void TriggerReport(Report report) => _client?.TriggerReport(report);

    /// <summary>Reports an operation that never ended. For the watchdog's thread.</summary>
    public void TriggerWatchdogReport(WatchdogMetadata frozen) =>
        TriggerReport(new Report(ReportType.Assert, ReportSubType.Freeze, $"[Watchdog] Freeze Detected in {frozen.Name}",
            frozen.StackTrace, frozen.Line.ToString(CultureInfo.InvariantCulture)));

    private void OnUnhandledException(object sender, UnhandledExceptionEventArgs e)
    {
        string exception = $"{e.ExceptionObject}";
        if (e.IsTerminating && _client is { } client)
        {
            // The last word of this process gets its report even when there was another a moment ago.
            Logger.Instance.Remove(client);
            client.TriggerReport(Report.OfException(exception) ?? new Report(ReportType.Exception, ReportSubType.Default, exception, ""));
            client.Dispose();
        }
        Logger.ErrorLocal(LogCategory.Core, "Unhandled exception thrown : {0}", exception);
    }

    private static void OnUnobservedTaskException(object? sender, UnobservedTaskExceptionEventArgs e) =>
        Logger.ErrorLocal(LogCategory.Core, "Unhandled exception thrown in task : {0}", e.Exception);
}
