using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using SkiaSharp;
using Zarn.CrashReports;

namespace Zarn.DevTools.Toolbox.Reports;

/// <summary>Sends reports on request, and adds data and files to these and to all others, such as those of errors and freezes.</summary>
public sealed class ReportDesk
{
    private const int ScreenshotQuality = 85, Attempts = 5;

    private readonly CrashReportManager _reports;

    // Read on the thread that writes the reports.
    private readonly ConcurrentDictionary<string, string> _customData = [], _customFilePaths = [];

    public ReportDesk(CrashReportManager reports)
    {
        _reports = reports;
        reports.Complete = Complete;
    }

    /// <summary>Raised for each report that is sent on request, before it is written. Listeners can add data and files to it.</summary>
    public event Action<Dictionary<string, string>, List<(string Name, byte[] Content)>>? OnReportSent;

    /// <summary>Whether a screenshot is added.</summary>
    public bool EnableScreenshot { get; set; }

    /// <summary>The next report's id, which can be set beforehand. It is given only once: each further reading makes a new one.</summary>
    public Guid ReportGuid
    {
        get
        {
            Guid given = field;
            field = Guid.Empty;
            return given == Guid.Empty ? Guid.NewGuid() : given;
        }
        set;
    }

    /// <summary>Adds data to all following reports, or replaces it.</summary>
    public void AddCustomData(string name, string value) => _customData[name] = value;

    /// <summary>Adds a file to all following reports. It is read when a report is written, and left out if that fails.</summary>
    public void AddCustomFilePath(string name, string path) => _customFilePaths[name] = path;

    /// <summary>Sends a report. Only for the main thread.</summary>
    public void TriggerReport(ReportType type, string message, string description) => Send(type, message, description, new(_customData));

    /// <summary>Reports a fault that isn't a crash.</summary>
    /// <param name="message">The fault.</param>
    /// <param name="description">What has led to it.</param>
    /// <param name="reproRate">How often it happened in five attempts.</param>
    public void SendFlag(string message, string description, int reproRate) =>
        Send(ReportType.Flag, message, description, new(_customData) { ["ReproRate"] = $"{reproRate}/{Attempts}" });

    /// <summary>Deletes a folder of old reports. Stops at the first file that can't be deleted.</summary>
    public static void DeleteFiles(string folder)
    {
        string path = folder;
        try
        {
            foreach (string file in Directory.GetFiles(folder, "*", SearchOption.AllDirectories))
            {
                path = file;
                File.Delete(file);
                Logger.WarningLocal(LogCategory.Cragmoor, "Deleted unsent crash report file: {0}", file);
            }
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.ErrorLocal(LogCategory.Cragmoor, "Failed to delete unsent crash report file {0} with error {1}", path, failure);
        }
    }

    /// <summary>The machine's first IPv4 address, to distinguish reports from different machines; empty when there is none.</summary>
    public static string GetIp()
    {
        try
        {
            return $"{Dns.GetHostAddresses(Dns.GetHostName(), AddressFamily.InterNetwork).FirstOrDefault()}";
        }
        catch (SocketException)
        {
            return "";
        }
    }

    private static byte[] TakeScreenshot()
    {
        SKSizeI size = Stage.Current.Window.Size;
        using SKSurface surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        Stage.Current.DrawOn(surface.Canvas);
        using SKImage picture = surface.Snapshot();
        using SKData jpeg = picture.Encode(SKEncodedImageFormat.Jpeg, ScreenshotQuality);
        return jpeg.ToArray();
    }

    /// <summary>A file's name and content; nothing if it can't be read, such as a log that is locked while it is written to.</summary>
    private static IEnumerable<(string Name, byte[] Content)> Read(string path)
    {
        try
        {
            return [(Path.GetFileName(path), File.ReadAllBytes(path))];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Logger.WarningLocal(LogCategory.Cragmoor, "A crash report lacks a file: {0}", failure.Message);
            return [];
        }
    }

    private Report Complete(Report report) => report with
    {
        CustomData = report.CustomData.UnionBy(_customData, static one => one.Key).ToDictionary(),
        Files = [.. report.Files, .. _customFilePaths.Values.SelectMany(Read)],
    };

    private void Send(ReportType type, string message, string description, Dictionary<string, string> customData)
    {
        List<(string, byte[])> files = [];
        if (EnableScreenshot)
            files.Add(("Screenshot.jpg", TakeScreenshot()));
        Guard.Raise(OnReportSent, customData, files);
        _reports.TriggerReport(new Report(type, ReportSubType.Default, message, "", Description: description) { Guid = ReportGuid, CustomData = customData, Files = files });
    }
}
