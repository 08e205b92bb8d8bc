using Zarn.Accounts;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Profile;
using Zarn.Results.Levels;
using Zarn.Results.Notifications;
using Zarn.SceneLoading;
using Zarn.Shop;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.SportsData.News;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;

namespace Zarn.App.Menu;

/// <summary>Puts the main menu together from the areas whose panels it shows.</summary>
internal static class MainMenuBuilder
{
    public static MainMenu Build(GameManager game)
    {
        GameplayUniverse player = game.Universe;
        IFeatureSwitchesManager switches = player.Basics.Switches;
        IContentManager content = player.Sports.Content;
        CurrencyDisplay header = new(player.Store.Inventory) { HasNotifications = false };

        ShopServices shop = ShopServices.Of(OnlineSDK.Instance, player.Basics, player.Store, player.Events, player.Platform.Ads);
        CardServices cards = CardServices.Of(player.Basics, player.Sports, player.Store, player.Events, player.Platform.Ads, buySlots: () => new RosterSlotsPopup(shop).Open());
        EventDestinations destinations = new(player, shop, cards);
        EventScreenServices events = destinations.Events;
        ProfileManager profiles = player.Accounts.Profiles;
        header.Add(new OwnPicture(profiles, new ProfileContextMenu(SystemUniverse.Instance.VersionManager, player.Platform.Agreement, player.Accounts.Accounts, game,
            switches.GetFeatureSwitch(FeatureSwitch.ManagerXP) ? () => new ManagerLevelPage(destinations.Claims.Levels, profiles.Profile, events.FindPrizes) : null)));
        header.Add(new NotificationBell(NotificationKinds.Collect(player, destinations.Claims)));

        MainMenu menu = new(header, new Dictionary<MainMenuSubMenus, Func<Element>>
        {
            [MainMenuSubMenus.Shop] = () => new ShopUI(shop),
            [MainMenuSubMenus.Collection] = () => new PlayerStore(cards),
            [MainMenuSubMenus.Events] = () => new EventsMenu(events, EventsMenu.GetFirstView(SceneViewerManager.Instance.PreviousScene, events.Events)),
            [MainMenuSubMenus.News] = () => new LeagueNewsPanel(content, player.Platform.Ads),
        })
        {
            Swipes = switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe),
            ConnectionNotices = game.ConnectionNotices,
            AsksBeforeLeaving = switches.GetFeatureSwitch(FeatureSwitch.ExitConfirmationPopup),
        };
        menu.Add(new MainMenuPrompts(player.Accounts.Accounts, shop, player.Basics.Config, player.Store.Rewards));
        menu.Add(new RewardSequencer(PackServices.Of(player.Basics, player.Store) with
        {
            OpenCard = card => Background.Observe(Pages.Open(new CardDetail(card, cards) { CanRecycle = true })),
            CheckIfOverflow = () => LimitedRosterOverflowPopup.OpenIfNeeded(shop.Roster),
        }));
        menu.Add(new KickoffReminders(events.Events, player.Basics.Clock, $"{SystemUniverse.Instance.VersionManager.AppVersion}"));
        menu.Add(new NewsSwitch(switches, content));
        // Between two seasons there is nothing to register for.
        if (!player.Sports.Season.IsInSeason(TimeUtils.ServerTime()))
            menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }
}
