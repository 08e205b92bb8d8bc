using Zarn.Clans.Screens;
using Zarn.Results.Notifications;

namespace Zarn.Clans;

/// <summary>Adds clubs to the main menu: their lines in the bell, and their toasts.</summary>
internal static class ClansInMenu
{
    public static void Add(MainMenu menu, Bell bell, ClanServices services)
    {
        ClanToastManager toasts = new(services);
        menu.Add(toasts);
        bell.Add(new ClanInvitationNotificationHandler(services.Clans, toasts.Invitations), new ClanClaimNotificationHandler(services));
    }
}
