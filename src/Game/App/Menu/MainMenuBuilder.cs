using Zarn.Accounts;
using Zarn.Ads;
using Zarn.EventScreens;
using Zarn.EventScreens.Hub;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Platform;
using Zarn.Profile;
using Zarn.Results.Levels;
using Zarn.Results.Notifications;
using Zarn.SceneLoading;
using Zarn.Shop;
using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.SportsData;
using Zarn.SportsData.News;
using Zarn.SportsData.Schedules;
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;

namespace Zarn.App.Menu;

/// <summary>Puts the main menu together from the areas whose panels it shows.</summary>
internal static class MainMenuBuilder
{
    public static MainMenu Build()
    {
        OnlineSDK online = OnlineSDK.Instance;
        IFeatureSwitchesManager switches = online.Get<IFeatureSwitchesManager>();
        IContentManager content = online.Get<IContentManager>();
        CurrencyDisplay header = new(online.Get<ISecondaryStoreManager>()) { HasNotifications = false };

        ShopServices shop = ShopServices.Of(online, GameplayUniverse.Instance.PrimaryStoreUiHelper, GameplayUniverse.Instance.LimitedRosterManager);
        CardServices cards = CardServices.Of(online, GameplayUniverse.Instance.PrimaryStoreUiHelper, GameplayUniverse.Instance.LimitedRosterManager,
            buySlots: () => new RosterSlotsPopup(shop).Open());
        EventDestinations destinations = new(online, shop, cards);
        EventScreenServices events = destinations.Events;
        ProfileManager profiles = online.Get<ProfileManager>();
        header.Add(new OwnPicture(profiles, new ProfileContextMenu(SystemUniverse.Instance.VersionManager, online.Get<UserAgreementManager>(), online.Get<AccountService>(), GameManager.Instance!,
            switches.GetFeatureSwitch(FeatureSwitch.ManagerXP) ? () => new ManagerLevelPage(destinations.Claims.Levels, profiles.Profile, events.FindPrizes) : null)));
        header.Add(new NotificationBell(NotificationKinds.Collect(online, destinations.Claims)));

        MainMenu menu = new(header, new Dictionary<MainMenuSubMenus, Func<Element>>
        {
            [MainMenuSubMenus.Shop] = () => new ShopUI(shop),
            [MainMenuSubMenus.Collection] = () => new PlayerStore(cards),
            [MainMenuSubMenus.Events] = () => new EventsMenu(events, EventsMenu.GetFirstView(SceneViewerManager.Instance.PreviousScene, events.Events)),
            [MainMenuSubMenus.News] = () => new LeagueNewsPanel(content, online.Get<IAdsManager>()),
        })
        {
            Swipes = switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe),
            ConnectionNotices = GameManager.Instance!.ConnectionNotices,
            AsksBeforeLeaving = switches.GetFeatureSwitch(FeatureSwitch.ExitConfirmationPopup),
        };
        menu.Add(new MainMenuPrompts(
            online.Get<AccountService>(), shop, online.Get<OnlineConfigManager>(), GameplayUniverse.Instance.RewardSequencerManager));
        menu.Add(new RewardSequencer(PackServices.Of(online, GameplayUniverse.Instance.RewardSequencerManager) with
        {
            OpenCard = card => Background.Observe(Pages.Open(new CardDetail(card, cards) { CanRecycle = true })),
            CheckIfOverflow = () => LimitedRosterOverflowPopup.OpenIfNeeded(shop.Roster),
        }));
        menu.Add(new KickoffReminders(events.Events, online.Get<ServerTimeManager>(), $"{SystemUniverse.Instance.VersionManager.AppVersion}"));
        menu.Add(new NewsSwitch(switches, content));
        // Between two seasons there is nothing to register for.
        if (!online.Get<SportManager>().IsInSeason(TimeUtils.ServerTime()))
            menu.Receive(MainMenuSubMenus.Community);
        return menu;
    }
}
