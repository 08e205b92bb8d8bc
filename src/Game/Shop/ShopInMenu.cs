using Zarn.Shop.Cards;
using Zarn.Shop.Collection;
using Zarn.Store.Packs;
using Zarn.Store.Rewards;

namespace Zarn.Shop;

/// <summary>Adds the shop and the collection to the main menu, and the animation of new rewards, which covers everything.</summary>
internal static class ShopInMenu
{
    public static void Add(MainMenu menu, ShopServices shop, CardServices cards, PackServices packs)
    {
        menu.Panels[MainMenuSubMenus.Shop] = () => new ShopUI(shop);
        menu.Panels[MainMenuSubMenus.Collection] = () => new PlayerStore(cards);
        menu.Add(new GiftMark(shop.Store));
        menu.Add(new RewardSequencer(packs with
        {
            OpenCard = card => Background.Observe(Pages.Open(new CardDetail(card, cards) { CanRecycle = true })),
            CheckIfOverflow = () => LimitedRosterOverflowPopup.OpenIfNeeded(shop.Roster, shop.Ways),
        }));
    }
}
