using Zarn.Chat.Screens;

namespace Zarn.Chat;

/// <summary>Adds the club's chat to the main menu: its button over the community tab, and the banner for new messages.</summary>
internal static class ChatInMenu
{
    private const float ButtonSide = 112, FromRight = 40, FromTabBar = 24;

    /// <summary>Call this after the community tab was added.</summary>
    public static void Add(MainMenu menu, ChatServices chat)
    {
        Func<Element> community = menu.Panels[MainMenuSubMenus.Community];
        menu.Panels[MainMenuSubMenus.Community] = () =>
        {
            Element panel = community();
            panel.Children.Add(new ChatButton(chat, floats: true) { Place = new Place(new(1), new(1), new(1), new(-FromRight, -FromTabBar), new(ButtonSide)) });
            return panel;
        };
        menu.Add(new ChatNotificationBar(chat));
    }
}
