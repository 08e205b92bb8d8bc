/*
 * Shows which view mode and week the events tab has selected, then lists the available events
 * under a header for each panel location. The menu and the events are read afresh on each draw, so
 * the window holds no state of its own.
 */
using Zarn.DevTools.Host;
using Zarn.DevTools.Menu;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.SportsData.Schedules;

namespace Zarn.DevTools.Windows.Client;

/// <summary>The state of the events tab, and the events in each of its lists.</summary>
internal sealed class ImGuiEventMenu : ImGuiBaseDebugWindow
{
    public override string GetDebugName() => "Event Menu";

    protected override void ShowDebugUI()
    {
        // The menu is found even while it is hidden, so another tab may be open.
        if (MainMenu.Instance?.Find<EventsMenu>(withHidden: true) is not { } menu)
        {
            Gui.Text("Events menu manager not found.");
            return;
        }
        Gui.Text($"Event View Mode: {menu.ViewMode}");
        if (menu.SelectedWeek is WeekInfos week)
            Gui.Text($"Selected Week: {week}");
        else
            Gui.Text("No week in dropdown for index", Gui.Red);
        Gui.Separator();
        using Scope indent = Gui.Indent();
        // The locations come from the enum itself, so a newly declared one gets its header without
        // a change here.
        foreach (EventPanelLocation location in Enum.GetValues<EventPanelLocation>())
            if (Gui.Header($"Event Panel Location: {location}"))
                foreach (ZarnEvent one in World.Events.Events.AvailableEvents.Value.At(location))
                    Gui.Text(one.DebugName);
    }
}
