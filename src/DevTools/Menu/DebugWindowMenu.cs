/*
 * Keeps a fixed set of windows and passes the menu's calls on to them. AddMenu describes their
 * entries while the menu is unfolded, and a click there flips the flag that Render checks, so open
 * windows are drawn even when the menu is folded.
 */
using Zarn.DevTools.Host;

namespace Zarn.DevTools.Menu;

/// <summary>A menu with an entry for each of its windows. It also draws the open windows.</summary>
internal abstract class DebugWindowMenu(string title, IEnumerable<ImGuiBaseDebugWindow> windows)
{
    /// <summary>
    /// Copied once, so that a lazy sequence can't create new windows and lose their open state.
    /// </summary>
    private readonly ImGuiBaseDebugWindow[] _debugMenus = [.. windows];

    public IReadOnlyList<ImGuiBaseDebugWindow> Windows => _debugMenus;

    public void AddMenu()
    {
        using Scope menu = Gui.Menu(title);
        if (menu.IsOpen)
            foreach (ImGuiBaseDebugWindow window in _debugMenus)
                window.RenderMenu();
    }

    public void Render()
    {
        foreach (ImGuiBaseDebugWindow window in _debugMenus)
            if (window.IsMenuOpen)
                window.Render();
    }

    public void OnEnable()
    {
        foreach (ImGuiBaseDebugWindow window in _debugMenus)
            Guard.Call(window, static one => one.OnEnable());
    }

    public void OnDisable()
    {
        foreach (ImGuiBaseDebugWindow window in _debugMenus)
            Guard.Call(window, static one => one.OnDisable());
    }
}
