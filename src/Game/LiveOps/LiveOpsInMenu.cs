using Zarn.Events;
using Zarn.LiveOps.Popups;
using Zarn.Online;
using Zarn.Shop;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps;

/// <summary>Adds the league's popups and offers to the main menu.</summary>
internal static class LiveOpsInMenu
{
    /// <param name="menu">The main menu.</param>
    /// <param name="prompts">Decides when a popup may open by itself.</param>
    /// <param name="basics">Holds the settings, such as how often to remind a guest.</param>
    /// <param name="store">Tells when the player has seen new rewards.</param>
    /// <param name="events">Knows whether the player has registered a line-up yet.</param>
    /// <param name="liveOps">Knows the league's popups.</param>
    /// <param name="shop">Sells what is offered.</param>
    /// <param name="makeLinkPanel">Makes the offer to connect an account, and calls back after the answer; null for players who have one.</param>
    /// <param name="ways">Where the buttons of popups lead.</param>
    public static void Add(
        MainMenu menu, Prompts prompts, BasicManagers basics, StoreManagers store, EventsManagers events, LiveOpsManagers liveOps, ShopServices shop,
        Func<Action, GenericModalPopup?> makeLinkPanel, PopupWays ways)
    {
        menu.Add(new MainMenuPrompts(prompts, shop, basics.Config, store.Rewards, liveOps.Popups, events.Steps.Made, makeLinkPanel));
        Func<Element> makeEvents = menu.Panels[MainMenuSubMenus.Events];
        menu.Panels[MainMenuSubMenus.Events] = () =>
        {
            Element panel = makeEvents();
            panel.Add(new PopupTurns(liveOps.Popups, liveOps.Images, events.Steps.Made, prompts, ways));
            return panel;
        };
    }
}
