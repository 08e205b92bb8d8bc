using Zarn.Online;
using Zarn.Platform;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;

namespace Zarn.App.Menu;

/// <summary>What the bell in the main menu tells of, in this order. An area with something of its own adds a line.</summary>
internal static class NotificationKinds
{
    public static NotificationManager Collect(GameplayUniverse player, ClaimServices claims)
    {
        OnlineSDK online = OnlineSDK.Instance;
        return new NotificationManager(
            online.ProfileId,
            new WebSurveyNotificationHandler(player.Basics.Switches, () => online.Urls.Survey(online.ProfileId)),
            new WeekClaimNotificationHandler(claims, player.Sports.Season),
            new ManagerRankingNotificationHandler(claims),
            new VelConnectNotificationHandler(player.Accounts.Accounts, player.Store.FirstRewards, player.Store.Inventory, player.Store.Purchases),
            new SupportNotificationHandler(player.Platform.Support));
    }
}
