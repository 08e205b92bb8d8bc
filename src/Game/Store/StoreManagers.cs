using Zarn.Online;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Store;

/// <summary>The managers of the catalog, the inventory and the purchases, each made with what it needs.</summary>
internal sealed class StoreManagers
{
    public StoreManagers(OnlineSDK online, BasicManagers basics, OnlineSettings settings, IMonetisationCore billing)
    {
        Catalog = online.Add(new CatalogManager(online));
        Cards = online.Add(new CardManager(Catalog));
        Inventory = online.Add(new SecondaryStoreManager(online, basics.Errands, Catalog, Cards, new GameChoices(online, settings.Storage), basics.Clock, basics.Notices, basics.Switches));
        Products = online.Add(new PrimaryStoreManager(online, basics.Errands, Inventory, billing, basics.Switches, basics.Notices));
        FirstRewards = online.Add(new FTUERewardsManager(Inventory, basics.Switches));
        Crafting = online.Add(new CraftManager(basics.Config));
        Rewards = online.Add(new RewardSequencerManager(new UnseenPacks(online, settings.Storage, Cards)));
        Purchases = new PrimaryStoreUiHelper(Rewards);
        // The rewards listen only from here on, as the inventory that is loaded at the start is no gain.
        online.OnOnlineChange += isOnline =>
        {
            if (isOnline)
                Rewards.Init(Inventory);
        };
    }

    public CatalogManager Catalog { get; }

    public CardManager Cards { get; }

    public SecondaryStoreManager Inventory { get; }

    /// <summary>The products that cost play money.</summary>
    public PrimaryStoreManager Products { get; }

    public FTUERewardsManager FirstRewards { get; }

    public CraftManager Crafting { get; }

    /// <summary>Shows the player's gains.</summary>
    public RewardSequencerManager Rewards { get; }

    /// <summary>Runs the purchases of the screens.</summary>
    public PrimaryStoreUiHelper Purchases { get; }
}
