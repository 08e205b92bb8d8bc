using Zarn.Accounts;
using Zarn.Online;
using Zarn.Shop;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.LiveOps;

/// <summary>What the league has to say in the main menu.</summary>
internal static class LiveOpsInMenu
{
    public static void Add(MainMenu menu, Prompts prompts, BasicManagers basics, AccountsManagers accounts, StoreManagers store, ShopServices shop) =>
        menu.Add(new MainMenuPrompts(prompts, accounts.Accounts, shop, basics.Config, store.Rewards));
}
