using Zarn.Accounts;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;
using Zarn.SportsData;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>Adds the bell to the main menu, and the reminders of kick-offs.</summary>
internal static class ResultsInMenu
{
    /// <summary>Makes the menu's bell. Later areas add their own notices to it.</summary>
    public static Bell Add(MainMenu menu, OnlineSDK online, BasicManagers basics, AccountsManagers accounts, SportsDataManagers sports, StoreManagers store, ResultsManagers results, ClaimServices claims, Version version)
    {
        Bell bell = new(
            online.ProfileId,
            new WebSurveyNotificationHandler(basics.Switches, () => online.Urls.Survey(online.ProfileId)),
            new WeekClaimNotificationHandler(claims, sports.Season),
            new ManagerRankingNotificationHandler(claims),
            new VelConnectNotificationHandler(accounts.Accounts, store.FirstRewards, store.Inventory, store.Purchases));
        menu.Header.Add(new NotificationBell(bell));
        menu.Add(new KickoffReminders(claims.Events.Events, basics.Clock, claims.Events.Destinations, results.Kickoffs, $"{version}"));
        return bell;
    }
}
