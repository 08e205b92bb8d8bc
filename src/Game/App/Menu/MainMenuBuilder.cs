using Zarn.Accounts;
using Zarn.Accounts.Login;
using Zarn.Chat;
using Zarn.Clans;
using Zarn.Community;
using Zarn.Events;
using Zarn.EventScreens;
using Zarn.Ftue;
using Zarn.LiveOps;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Profile;
using Zarn.Results;
using Zarn.Results.Notifications;
using Zarn.Shop;
using Zarn.SportsData.News;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.UI.Overlays;
using Zarn.Versions;

namespace Zarn.App.Menu;

/// <summary>Builds the main menu. Each area adds its own parts: a tab, lines in the bell, and popups that open by themselves.</summary>
internal static class MainMenuBuilder
{
    public static MainMenu Build(GameManager game)
    {
        GameplayUniverse player = game.Universe;
        FeatureSwitchesManager switches = player.Basics.Switches;
        VersionManager version = SystemUniverse.Instance.VersionManager;
        MenuWays ways = new(game);
        MainMenu menu = new(new CurrencyDisplay(player.Store.Inventory, ways))
        {
            Swipes = switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe),
            ConnectionNotices = game.ConnectionNotices,
            AsksBeforeLeaving = switches.GetFeatureSwitch(FeatureSwitch.ExitConfirmationPopup),
            DescribeLeaving = () => DescribeLeaving(player),
        };
        menu.Add(ways.Prompts);
        menu.Add(new BestAthletes(player.Events.Events, player.Store.Inventory));
        // Only while the answer is missing: a player who has put the welcome off gets it at the next start.
        if (player.Store.FirstRewards.WelcomePack == FirstReward.NotKnown)
            menu.Add(new LateWelcome(player.Store, ways.Prompts, game.Welcome));

        NewsInMenu.Add(menu, player.Sports.Content, switches, player.Platform.Ads, ways.GoToEvents);
        EventsInMenu.Add(menu, ways.Events, player.Events);
        Bell bell = ResultsInMenu.Add(menu, OnlineSDK.Instance, player.Basics, player.Accounts, player.Sports, player.Store, player.Results, ways.Claims, version.AppVersion);
        ShopInMenu.Add(menu, ways.Shop, ways.Cards, ways.Packs);
        // In this order their notices stand behind the bell.
        PlatformInMenu.Add(bell, player.Platform);
        ClansInMenu.Add(menu, bell, ways.Clans);
        CommunityInMenu.Add(menu, ways.Community);
        ChatInMenu.Add(menu, ways.Chat);
        LiveOpsInMenu.Add(
            menu, ways.Prompts, player.Basics, player.Store, player.Events, player.LiveOps, ways.Shop, MakeLinkPanel,
            new PopupWays(ways, OpenSettingsMenu: new ProfileContextMenu(ways.Profile).OpenSettings));
        ProfileInMenu.Add(menu, ways.Profile);

        // Between two seasons there are no events to register for, so the menu opens on another tab.
        if (!player.Sports.Season.IsInSeason(TimeUtils.ServerTime()))
            menu.Receive(MainMenuSubMenus.Community);
        return menu;

        LinkAccountPanel? MakeLinkPanel(Action answered) =>
            player.Accounts.Accounts.LinkingStatus == EAccountLinkStatus.Linked ? null : new LinkAccountPanel(ways.Events, Connect, answered);

        async Task<bool> Connect()
        {
            Guid guest = OnlineSDK.Instance.ProfileId;
            return await AccountLinking.Start(player.Accounts.Accounts, menu) && OnlineSDK.Instance.ProfileId == guest;
        }
    }

    /// <summary>What happens while the player is away, or could happen. Between two seasons there is nothing to say.</summary>
    private static TextData DescribeLeaving(GameplayUniverse player)
    {
        if (OnItsWay.WarnBeforeLeaving(player.Basics.Errands) is { IsNullOrEmpty: false } warning)
            return warning;
        IReadOnlyList<ZarnEvent> events = player.Events.Events.AvailableEvents.Value;
        return events.At(EventPanelLocation.MyEventsRegistered, EventPanelLocation.MyEventsLive).Any() ? Texts.Exit_Popup_Description
            : events.At(EventPanelLocation.Upcoming).Any() ? Texts.Exit_Popup_NoLineup
            : default;
    }
}
