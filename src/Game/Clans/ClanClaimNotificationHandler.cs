using Material.Icons;
using Zarn.Clans.Screens;
using Zarn.Results.Notifications;

namespace Zarn.Clans;

/// <summary>
/// The notice in the bell about rewards of the club's chest. It leads to the club's page, or hands them out itself when the player has no club or
/// there is no chest now.
/// </summary>
internal sealed class ClanClaimNotificationHandler(ClanServices services) : NotificationHandlerBase(services.Claims.PlayerClaims, services.Clans.Clan, services.Clans.ClanChest)
{
    public override IEnumerable<Notification> GetAssociatedNotifications()
    {
        if (ClanChestPanel.FindPending(services.Claims.PlayerClaims.Value).Count == 0)
            return [];
        Notification chest = new(nameof(ClanClaimNotificationHandler), Texts.Club_ChestExplained_Title, Texts.Notification_ClubChestTitle, static () => new NotificationIcon(MaterialIconKind.TreasureChest))
        {
            DebugText = "ClubClaimNotification",
        };
        return [services.Clans.Clan.Value.IsMember && ClanChestPanel.IsThere(services) ? chest with { LeadsTo = services.Ways.GoToClan } : chest with { Actions = [new NotificationAction(Texts.Button_Claim, () => ClanChestPanel.Claim(services))] }];
    }
}
