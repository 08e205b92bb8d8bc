using Zarn.Events;
using Zarn.EventScreens.Hub;
using Zarn.SceneLoading;

namespace Zarn.EventScreens;

/// <summary>Adds the events tab to the main menu, and the news about late line-ups.</summary>
internal static class EventsInMenu
{
    public static void Add(MainMenu menu, EventScreenServices events, EventsManagers player)
    {
        menu.Panels[MainMenuSubMenus.Events] = () => new EventsMenu(events, EventsMenu.GetFirstView(SceneViewerManager.Instance.PreviousScene, events.Events));
        menu.Add(new LateLineupNews(player.Events.LateLineups));
    }
}
