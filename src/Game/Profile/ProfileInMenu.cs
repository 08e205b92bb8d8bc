namespace Zarn.Profile;

/// <summary>The player himself in the main menu: his picture, and what it leads to.</summary>
internal static class ProfileInMenu
{
    public static void Add(MainMenu menu, ProfileServices services)
    {
        menu.Header.Add(new OwnPicture(services.Player, new ProfileContextMenu(services)));
        menu.Add(new AvatarRenaming(services));
    }
}
