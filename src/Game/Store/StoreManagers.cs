using Zarn.Online;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Crafting;
using Zarn.Store.Offers;
using Zarn.Store.Rewards;

namespace Zarn.Store;

/// <summary>What knows the catalog, what the player has and what there is to buy, each with what it needs.</summary>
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
        Rewards = online.Add(new RewardSequencerManager(new UnseenPacks(online, settings.Storage, Cards, Inventory)));
        Purchases = new PrimaryStoreUiHelper(Rewards);
        // What the player has when he comes in is no gain.
        online.OnOnlineChange += isOnline =>
        {
            if (isOnline)
                Rewards.Init(Inventory);
        };
    }

    public CatalogManager Catalog { get; }

    public CardManager Cards { get; }

    public SecondaryStoreManager Inventory { get; }

    /// <summary>What is sold for money.</summary>
    public PrimaryStoreManager Products { get; }

    public FTUERewardsManager FirstRewards { get; }

    public CraftManager Crafting { get; }

    /// <summary>Shows what the player gains.</summary>
    public RewardSequencerManager Rewards { get; }

    /// <summary>How screens buy.</summary>
    public PrimaryStoreUiHelper Purchases { get; }
}
