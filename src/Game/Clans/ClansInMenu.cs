using Zarn.Clans.Screens;
using Zarn.Results.Notifications;

namespace Zarn.Clans;

/// <summary>What players' clubs have in the main menu: what they have to tell.</summary>
internal static class ClansInMenu
{
    public static void Add(MainMenu menu, NotificationManager bell, ClubServices clubs)
    {
        ClubToastManager toasts = new(clubs);
        menu.Add(toasts);
        bell.Add(new ClubInvitationNotificationHandler(clubs.Clans, toasts.Invitations), new ClubClaimNotificationHandler(clubs));
    }
}
