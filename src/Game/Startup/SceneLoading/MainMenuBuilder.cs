/*
 * Assembles the main menu out of services taken from the OnlineSDK instance, so these must be
 * registered before Build runs. SceneBuilders calls it for the Events scene, and each call makes a
 * new header, menu and set of helpers around the same services.
 */
using Zarn.Accounts;
using Zarn.Engine;
using Zarn.LiveOps;
using Zarn.Online;
using Zarn.Online.Ads;
using Zarn.Online.Entities;
using Zarn.Online.Parameters;
using Zarn.Profile;
using Zarn.SportsData;
using Zarn.SportsData.News;
using Zarn.Startup.Gameplay;
using Zarn.Store;
using Zarn.UI;

namespace Zarn.Startup.SceneLoading;

/// <summary>Puts the main menu together from the areas whose panels it shows.</summary>
internal static class MainMenuBuilder
{
    public static MainMenu Build()
    {
        OnlineSDK online = OnlineSDK.Instance;
        IFeatureSwitchesManager switches = online.Get<IFeatureSwitchesManager>();
        IContentManager content = online.Get<IContentManager>();
        CurrencyDisplay header = new(online.Get<ISecondaryStoreManager>()) { HasNotifications = false };
        header.Add(new OwnPicture(online.Get<IProfileManager>()));

        // The news panel is passed as a function, so Build doesn't create it; that is left to the
        // menu.
        MainMenu menu = new(header, new Dictionary<MainMenuSubMenus, Func<Element>>
        {
            [MainMenuSubMenus.News] = () => new LeagueNewsPanel(content, online.Get<IAdsManager>()),
        })
        {
            // Both switches are read once, here, so a later change reaches only a menu that is
            // built anew.
            Swipes = switches.GetFeatureSwitch(FeatureSwitch.NavigationSwipe),
            AsksBeforeLeaving = switches.GetFeatureSwitch(FeatureSwitch.ExitConfirmationPopup),
        };
        menu.Add(new MainMenuPrompts(
            online.Get<IAccountService>(), online.Get<FTUERewardsManager>(), online.Get<IOnlineConfigManager>(), GameplayUniverse.Instance.RewardSequencerManager));
        // It gets the same content manager as the news panel, so both work on one source of news.
        menu.Add(new NewsSwitch(switches, content));
        return menu;
    }
}
