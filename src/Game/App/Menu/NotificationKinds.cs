using Zarn.Accounts;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;
using Zarn.SportsData.Schedules;
using Zarn.Store;

namespace Zarn.App.Menu;

/// <summary>What the bell in the main menu tells of, in this order. An area with something of its own adds a line.</summary>
internal static class NotificationKinds
{
    public static NotificationManager Collect(OnlineSDK online, ClaimServices claims)
    {
        IFeatureSwitchesManager switches = online.Get<IFeatureSwitchesManager>();
        return new NotificationManager(
            online.ProfileId,
            new WebSurveyNotificationHandler(switches, () => online.Urls.Survey(online.ProfileId)),
            new WeekClaimNotificationHandler(claims.Events.Claims, online.Get<SportManager>()),
            new ManagerRankingNotificationHandler(claims),
            new VelConnectNotificationHandler(online.Get<AccountService>(), online.Get<FTUERewardsManager>(), claims.Events.Store, GameplayUniverse.Instance.PrimaryStoreUiHelper),
            new SupportNotificationHandler(online.Get<SupportManager>()));
    }
}
