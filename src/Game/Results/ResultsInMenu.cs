using Zarn.Accounts;
using Zarn.Online;
using Zarn.Results.Claims;
using Zarn.Results.Notifications;
using Zarn.SportsData;
using Zarn.Store;

namespace Zarn.Results;

/// <summary>What has come of the player's games, and is to come of them, in the main menu: the bell, and the word at a kick-off.</summary>
internal static class ResultsInMenu
{
    /// <summary>Gives the menu its bell, to which later areas add what they have to tell.</summary>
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
