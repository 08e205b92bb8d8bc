using Material.Icons;
using Zarn.Clans.Screens;
using Zarn.Results.Notifications;

namespace Zarn.Clans;

/// <summary>Rewards of the club's chest. Whoever has no club any more, or no chest in it, takes them here.</summary>
internal sealed class ClubClaimNotificationHandler(ClubServices clubs) : NotificationHandlerBase(clubs.Claims.PlayerClaims, clubs.Clans.Clan, clubs.Clans.ClanChest)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (ClubChest.FindPending(clubs.Claims.PlayerClaims.Value).Count == 0)
            return [];
        Notification chest = new(nameof(ClubClaimNotificationHandler), Texts.Club_ChestExplained_Title, Texts.Notification_ClubChestTitle, static () => new NotificationIcon(MaterialIconKind.TreasureChest));
        return [clubs.Clans.Clan.Value.IsMember && ClubChest.IsThere(clubs) ? chest with { LeadsTo = clubs.Ways.GoToClub } : chest with { Actions = [new NotificationAction(Texts.Button_Claim, () => ClubChest.Claim(clubs))] }];
    }
}
