using Zarn.Ads;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Parameters;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Cards;
using Zarn.Store.Catalog;
using Zarn.Store.Rewards;

namespace Zarn.Shop;

/// <summary>What the shop needs of the rest of the game.</summary>
public sealed record ShopServices
{
    private static readonly OnlineCall _askPurse = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.BuyProduct, LogCategory.PrimaryStore);

    public required ISecondaryStoreManager Store { get; init; }

    /// <summary>The products that are sold for money.</summary>
    public required IPrimaryStoreManager Products { get; init; }

    public required PrimaryStoreUiHelper Purchases { get; init; }

    public required FTUERewardsManager FirstRewards { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    public required IWays Ways { get; init; }

    public required LimitedRosterManager Roster { get; init; }

    public required IAdsManager Ads { get; init; }

    /// <summary>Decides how to show the time until a game. The offers for a game end with its kick-off.</summary>
    public required Kickoffs Kickoffs { get; init; }

    /// <summary>The best athletes of a team, which some packs promise.</summary>
    public required Func<SportsData.TeamId, IEnumerable<CardValue>> TopAthletes { get; init; }

    /// <summary>Reads how much play money the player has; null where real money is used.</summary>
    public Func<CancellationToken, Task<OnlineAsyncResult<decimal>>>? FetchPlayMoney { get; init; }

    /// <summary>The address of the page that explains tiers and the best athletes.</summary>
    public required Func<string> HelpPage { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static ShopServices Of(OnlineSDK online, BasicManagers basics, StoreManagers store, EventsManagers events, IAdsManager ads, IWays ways) => new()
    {
        Store = store.Inventory,
        Products = store.Products,
        Purchases = store.Purchases,
        FirstRewards = store.FirstRewards,
        Switches = basics.Switches,
        Ways = ways,
        Roster = events.Roster,
        Ads = ads,
        Kickoffs = new Kickoffs(events.Events.AvailableEvents, basics.Clock.LongestWait),
        TopAthletes = team => Enum.TryParse($"{team}", out EZarnItemTag tag)
            ? store.Catalog.SearchItems(EZarnItemTag.Top3, tag).Select(item => CardManager.GetCard<CardValue>(item)).OfType<CardValue>().DistinctBy(static card => card.ZarnId)
            : [],
        FetchPlayMoney = gone => online.Send(online.Services.PrimaryStore.RequestPurse(), _askPurse, gone),
        HelpPage = () => online.Urls.Page("faq"),
    };
}
