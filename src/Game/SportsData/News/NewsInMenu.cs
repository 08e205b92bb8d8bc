/*
 * Registers a factory that builds the news panel under the menu's news entry, and attaches the
 * behaviour that shows or hides the tab.
 */
using Zarn.Ads;
using Zarn.Online.Parameters;

namespace Zarn.SportsData.News;

/// <summary>Adds the news tab to the main menu.</summary>
internal static class NewsInMenu
{
    public static void Add(MainMenu menu, IContentManager content, IFeatureSwitchesManager switches, IAdsManager ads, Action toEvents)
    {
        menu.Panels[MainMenuSubMenus.News] = () => new LeagueNewsPanel(content, ads, toEvents);
        menu.Add(new NewsSwitch(switches, content));
    }
}
