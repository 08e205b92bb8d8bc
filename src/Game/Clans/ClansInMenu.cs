using Zarn.Clans.Screens;
using Zarn.Results.Notifications;

namespace Zarn.Clans;

/// <summary>What players' clubs have in the main menu: what they have to tell.</summary>
internal static class ClansInMenu
{
    public static void Add(MainMenu menu, Bell bell, ClanServices services)
    {
        ClanToastManager toasts = new(services);
        menu.Add(toasts);
        bell.Add(new ClanInvitationNotificationHandler(services.Clans, toasts.Invitations), new ClanClaimNotificationHandler(services));
    }
}
