/*
 * Checks what a report desk puts into crash reports: custom data, attached files, a screenshot and
 * what its OnReportSent listeners add. The reports are saved to files, so the tests can read them
 * back and search them for text. Set up the manager first, then the desk on top of it, and look
 * into the folder only after Shutdown.
 */
using System.Text;
using Zarn.CrashReports;
using Zarn.DevTools.Toolbox.Reports;
using Zarn.Engine.Devices;
using Zarn.Game.Tests;

namespace Zarn.DevTools.Tests.Toolbox;

public sealed class ReportDeskTests
{
    [Fact]
    public void A_flag_brings_all_that_helps_and_leaves_out_what_is_not_there()
    {
        using ClientStage client = new();
        string notes = Path.Combine(Folders.Data, "notes.txt");
        File.WriteAllText(notes, "seen on the second try");
        CrashReportManager reports = new(new CrashReportSettings { TransmissionMode = TransmissionMode.SaveToFile });
        reports.Init();
        ReportDesk desk = new(reports) { EnableScreenshot = true };
        desk.AddCustomData("Week", "7");
        desk.AddCustomFilePath("notes", notes);
        // This file is never created. Adding the path is accepted, and the report leaves it out.
        desk.AddCustomFilePath("gone", Path.Combine(Folders.Data, "gone.txt"));
        desk.OnReportSent += static (data, files) =>
        {
            data["Weather"] = "snow";
            files.Add(("field.txt", "white all over"u8.ToArray()));
        };

        desk.SendFlag("The card flickers", "Turn it twice", reproRate: 3);
        // Set between the two reports, so it is the second one that must carry this guid.
        Guid id = desk.ReportGuid = Guid.NewGuid();
        // Sent after the flag to show that the flag's details, such as its repro rate, don't carry
        // over to the next report.
        desk.TriggerReport(ReportType.Assert, "plain", "");
        reports.Shutdown();

        // Latin1 turns each byte into one character, so a report with binary attachments can be
        // searched like text.
        string[] written = [.. Directory.GetFiles(Path.Combine(Folders.Data, "crashes")).Select(static file => Encoding.Latin1.GetString(File.ReadAllBytes(file)))];
        string flag = Assert.Single(written, static text => text.Contains("type=\"Flag\"", StringComparison.Ordinal));
        // Every JPEG has JFIF in its header.
        Assert.All(["The card flickers", "Turn it twice", "ReproRate", "3/5", "Week", "seen on the second try", "Screenshot.jpg", "JFIF", "snow", "white all over"], part => Assert.Contains(part, flag, StringComparison.Ordinal));
        // Two pieces mean that the text occurs exactly once, so the file wasn't attached twice.
        Assert.Equal(2, flag.Split("seen on the second try").Length);
        Assert.DoesNotContain("gone.txt", flag, StringComparison.Ordinal);
        Assert.DoesNotContain("<Callstack", flag, StringComparison.Ordinal);
        // Also proves that there are just two reports, since only one may differ from the flag.
        string plain = Assert.Single(written, text => text != flag);
        Assert.DoesNotContain("ReproRate", plain, StringComparison.Ordinal);
        Assert.Contains($"guid=\"{id}\"", plain, StringComparison.Ordinal);
    }

    [Fact]
    public void An_error_in_the_log_is_reported_with_all_that_was_added_and_can_be_read()
    {
        using ClientStage client = new();
        string notes = Path.Combine(Folders.Data, "notes.txt"), busy = Path.Combine(Folders.Data, "busy.log");
        File.WriteAllText(notes, "snow on the field");
        using FileStream writing = new(busy, FileMode.Create, FileAccess.Write, FileShare.None);
        CrashReportManager reports = new(new CrashReportSettings { TransmissionMode = TransmissionMode.SaveToFile });
        reports.Init();
        ReportDesk desk = new(reports);
        desk.AddCustomData("Week", "7");
        // The test holds this file open with FileShare.None, so it can't be read. The report has
        // to go out without it and still include the notes added after it.
        desk.AddCustomFilePath("busy", busy);
        desk.AddCustomFilePath("notes", notes);

        // Nothing is called on the desk: the logged error alone must lead to a report with the
        // desk's additions.
        Logger.ErrorLocal(LogCategory.Core, "The ball is gone");
        reports.Shutdown();

        string report = Encoding.Latin1.GetString(File.ReadAllBytes(Assert.Single(Directory.GetFiles(Path.Combine(Folders.Data, "crashes")))));
        Assert.All(["The ball is gone", "Week", "snow on the field"], part => Assert.Contains(part, report, StringComparison.Ordinal));
        Assert.DoesNotContain("busy.log", report, StringComparison.Ordinal);
    }
}
