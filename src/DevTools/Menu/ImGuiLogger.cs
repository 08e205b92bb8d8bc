namespace Zarn.DevTools.Menu;

/// <summary>Passes the log on to the menu's log window.</summary>
internal sealed class ImGuiLogger(Logger logger) : LocalLogger(logger, LogCapacity.ImGui)
{
    protected override void WriteLine(LogLevel level, string line) => ImGuiMenu.Log(level, line);
}
