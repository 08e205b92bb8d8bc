namespace Zarn.Community;

/// <summary>What the community has in the main menu: its tab.</summary>
internal static class CommunityInMenu
{
    public static void Add(MainMenu menu, CommunityServices community) => menu.Panels[MainMenuSubMenus.Community] = () => new CommunityPanel(community);
}
