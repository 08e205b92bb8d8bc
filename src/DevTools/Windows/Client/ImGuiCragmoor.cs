/*
 * Prints the build values of CragmoorVersionInfo and, below them, a column of buttons that set off
 * failures on purpose. All of it happens in ShowDebugUI, which keeps no state between calls and
 * reads the values anew when it draws. A clicked button runs its action at once, in the middle of
 * drawing. The first three go through the crash reporter or the logger, and the working ones after
 * them leave the failure to Crashes.
 */
using Zarn.App;
using Zarn.CrashReports;
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The information about this build in crash reports, and a button for each kind of crash.</summary>
internal sealed class ImGuiCragmoor : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Cragmoor";

    protected override void ShowDebugUI()
    {
        Gui.Text($"CragmoorVersion: {CragmoorVersionInfo.CragmoorVersion}");
        Gui.Text($"GameVersion: {CragmoorVersionInfo.GameVersion}");
        Gui.Text($"AppBuildId: {CragmoorVersionInfo.AppBuildId}");
        Gui.Text($"Branch: {CragmoorVersionInfo.Branch}");
        Gui.Text($"BranchRoot: {CragmoorVersionInfo.BranchRoot}");
        Gui.Text($"PerforceServer: {CragmoorVersionInfo.PerforceServer}");
        Gui.Text($"ProjectFolder: {CragmoorVersionInfo.ProjectFolder}");
        Gui.Separator();
        // Builds the report by hand and passes it to the crash reporter, with the stack of this
        // very call, so no logger is involved.
        if (Gui.Button("Trigger Native Assert"))
            SystemUniverse.Instance.CrashReporterManager.TriggerReport(new Report(ReportType.Assert, ReportSubType.Default, "Test Native Assert from ImGui.", Environment.StackTrace));
        if (Gui.Button("Trigger Assert"))
            Logger.CriticalAll(LogCategory.Online, "Test Assert from ImGui.");
        if (Gui.Button("Trigger System Assert"))
            Logger.ErrorLocal(LogCategory.Online, "Test System Assert from ImGui.");
        // If the exception leaves the call, the buttons below aren't drawn in that frame, because
        // nothing here catches it.
        if (Gui.Button("Trigger Managed Exception"))
            Crashes.TriggerManagedException("Test Exception from ImGui.");
        // This button has no effect.
        Gui.Button("Trigger Stack Overflow");
        if (Gui.Button("Trigger OOM"))
            Crashes.TriggerOutOfMemory();
        if (Gui.Button("Trigger Segfault"))
            Crashes.TriggerSegmentationFault();
        if (Gui.Button("Trigger Engine Fatal Error"))
            Crashes.TriggerEngineFatalError();
        if (Gui.Button("Trigger Engine Abort"))
            Crashes.TriggerEngineAbort();
        if (Gui.Button("Trigger Engine Access Violation"))
            Crashes.TriggerEngineAccessViolation();
        if (Gui.Button("Trigger Engine PV Call"))
            Crashes.TriggerEnginePureVirtualCall();
    }
}
