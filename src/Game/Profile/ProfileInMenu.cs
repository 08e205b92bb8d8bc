namespace Zarn.Profile;

/// <summary>Adds the player's picture and its menu to the main menu.</summary>
internal static class ProfileInMenu
{
    public static void Add(MainMenu menu, ProfileServices services)
    {
        menu.Header.Add(new OwnPicture(services.Player, new ProfileContextMenu(services)));
        menu.Add(new AvatarRenaming(services));
    }
}
