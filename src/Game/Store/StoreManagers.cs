using Zarn.Online;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Offers;

namespace Zarn.Store;

/// <summary>What knows the catalog, what the player has and what there is to buy, each with what it needs.</summary>
internal sealed class StoreManagers
{
    public StoreManagers(OnlineSDK online, BasicManagers basics, OnlineSettings settings, IMonetisationCore billing)
    {
        Catalog = new CatalogManager(online);
        Cards = new CardManager(Catalog);
        Inventory = new SecondaryStoreManager(online, basics.Errands, Catalog, Cards, new GameChoices(online, settings.Storage), basics.Clock, basics.Notices, basics.Switches);
        Purchases = new PrimaryStoreManager(online, basics.Errands, Inventory, billing, basics.Switches, basics.Notices);
        FirstRewards = new FTUERewardsManager(Inventory, basics.Switches);
        Crafting = new CraftManager(basics.Config);
    }

    public CatalogManager Catalog { get; }

    public CardManager Cards { get; }

    public SecondaryStoreManager Inventory { get; }

    public PrimaryStoreManager Purchases { get; }

    public FTUERewardsManager FirstRewards { get; }

    public CraftManager Crafting { get; }
}
