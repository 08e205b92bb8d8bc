using System.Net;
using System.Net.Sockets;
using SkiaSharp;
using Zarn.CrashReports;

namespace Zarn.DevTools.Toolbox.Reports;

/// <summary>Writes reports for whoever wants something looked at, with all that helps. They go where crash reports go.</summary>
public sealed class ReportDesk(CrashReportManager reports)
{
    private const int ScreenshotQuality = 85, Attempts = 5;

    private readonly Dictionary<string, string> _customData = [], _customFilePaths = [];

    /// <summary>Whether a picture of the screen goes with it.</summary>
    public bool EnableScreenshot { get; set; }

    /// <summary>Adds something to every report from now on, or replaces it.</summary>
    public void AddCustomData(string name, string value) => _customData[name] = value;

    /// <summary>The same with a file, as it is by then. One that isn't there is left out.</summary>
    public void AddCustomFilePath(string name, string path) => _customFilePaths[name] = path;

    /// <summary>Reports something. For the main thread.</summary>
    public void TriggerReport(ReportType type, string message, string description) => Send(type, message, description, _customData);

    /// <summary>Says that something is wrong which breaks nothing.</summary>
    /// <param name="message">What it is.</param>
    /// <param name="description">What led there.</param>
    /// <param name="reproRate">How often it happened when it was tried five times.</param>
    public void SendFlag(string message, string description, int reproRate) =>
        Send(ReportType.Flag, message, description, new Dictionary<string, string>(_customData) { ["ReproRate"] = $"{reproRate}/{Attempts}" });

    /// <summary>Deletes reports that nobody wants any more, with all folders below; ends at the first that can't be deleted.</summary>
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

    /// <summary>The machine's first IPv4 address, to tell apart what several of them report; empty when it has none.</summary>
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

    private void Send(ReportType type, string message, string description, IReadOnlyDictionary<string, string> customData)
    {
        List<(string, byte[])> files = [.. _customFilePaths.Values.Where(File.Exists).Select(static path => (Path.GetFileName(path), File.ReadAllBytes(path)))];
        if (EnableScreenshot)
            files.Add(("Screenshot.jpg", TakeScreenshot()));
        reports.TriggerReport(new Report(type, ReportSubType.Default, message, "", Description: description) { CustomData = new Dictionary<string, string>(customData), Files = files });
    }
}
