namespace Zarn.Community;

/// <summary>Adds the community tab to the main menu.</summary>
internal static class CommunityInMenu
{
    public static void Add(MainMenu menu, CommunityServices community) => menu.Panels[MainMenuSubMenus.Community] = () => new CommunityPanel(community);
}
