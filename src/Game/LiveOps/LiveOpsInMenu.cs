using Zarn.Accounts;
using Zarn.Events;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Shop;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps;

/// <summary>What the league has to say in the main menu.</summary>
internal static class LiveOpsInMenu
{
    public static void Add(
        MainMenu menu, Prompts prompts, BasicManagers basics, AccountsManagers accounts, StoreManagers store, EventsManagers events, LiveOpsManagers liveOps, ShopServices shop, PopupWays ways)
    {
        menu.Add(new MainMenuPrompts(prompts, accounts.Accounts, shop, basics.Config, store.Rewards, liveOps.Popups));
        Func<Element> makeEvents = menu.Panels[MainMenuSubMenus.Events];
        menu.Panels[MainMenuSubMenus.Events] = () =>
        {
            Element panel = makeEvents();
            panel.Add(new FenwoldPopupManager(liveOps.Popups, liveOps.Images, events.Steps.Made, prompts, ways));
            return panel;
        };
    }
}
