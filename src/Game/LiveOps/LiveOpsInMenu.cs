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
    /// <param name="menu">Where.</param>
    /// <param name="prompts">Says when the player may be disturbed.</param>
    /// <param name="basics">How often.</param>
    /// <param name="store">What he gains.</param>
    /// <param name="events">Whether he has played yet.</param>
    /// <param name="liveOps">What the league wants to show.</param>
    /// <param name="shop">What is offered.</param>
    /// <param name="makeLinkPanel">Offers to connect an account, and tells when that was answered; nothing for those who have one.</param>
    /// <param name="ways">Where the buttons of popups lead.</param>
    public static void Add(
        MainMenu menu, Prompts prompts, BasicManagers basics, StoreManagers store, EventsManagers events, LiveOpsManagers liveOps, ShopServices shop,
        Func<Action, GenericModalPopup?> makeLinkPanel, PopupWays ways)
    {
        menu.Add(new MainMenuPrompts(prompts, shop, basics.Config, store.Rewards, liveOps.Popups, events.Events, events.Steps.Made, makeLinkPanel));
        Func<Element> makeEvents = menu.Panels[MainMenuSubMenus.Events];
        menu.Panels[MainMenuSubMenus.Events] = () =>
        {
            Element panel = makeEvents();
            panel.Add(new PopupTurns(liveOps.Popups, liveOps.Images, events.Steps.Made, prompts, ways));
            return panel;
        };
    }
}
