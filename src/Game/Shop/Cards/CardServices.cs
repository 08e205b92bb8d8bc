using Zarn.Ads;
using Zarn.Events;
using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Cards;
using Zarn.Store.Crafting;
using Zarn.Store.Rewards;

namespace Zarn.Shop.Cards;

/// <summary>What the collection and the card screen need of the rest of the game.</summary>
public sealed record CardServices
{
    public required ISecondaryStoreManager Store { get; init; }

    public required PrimaryStoreUiHelper Purchases { get; init; }

    public required LimitedRosterManager Roster { get; init; }

    public required IEventManager Events { get; init; }

    public required IContentManager Content { get; init; }

    /// <summary>How teams have played so far.</summary>
    public required ILeagueInfoManager League { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    public required IWays Ways { get; init; }

    /// <summary>A lesson to offer over the collection; none when there is nothing more to learn.</summary>
    public Func<ButtonBase?> FindLesson { get; init; } = static () => null;

    /// <summary>Absent where there are no advertisements.</summary>
    public IAdsManager? Ads { get; init; }

    /// <summary>What cards turn into; absent until the league has told.</summary>
    public required ILive<DustConfig?> DustConfig { get; init; }

    /// <summary>What the next level costs; absent until the league has told.</summary>
    public required ILive<LevelupConfig?> LevelupConfig { get; init; }

    /// <summary>Makes a card of the catalog; absent for one that isn't in it.</summary>
    public required Func<Guid, CardValue?> CreateCard { get; init; }

    /// <summary>A card of an athlete.</summary>
    public required Func<Guid, CardValue?> FindAthlete { get; init; }

    /// <summary>Sells room for more cards.</summary>
    public required Action BuySlots { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static CardServices Of(BasicManagers basics, SportsDataManagers sports, StoreManagers store, EventsManagers events, IAdsManager ads, IWays ways, Action buySlots) => new()
    {
        Store = store.Inventory,
        Purchases = store.Purchases,
        Roster = events.Roster,
        Events = events.Events,
        Content = sports.Content,
        League = sports.League,
        Switches = basics.Switches,
        Ways = ways,
        Ads = ads,
        DustConfig = store.Crafting.DustConfig,
        LevelupConfig = store.Crafting.LevelupConfig,
        CreateCard = id => store.Cards.CreateCardFromCatalog<CardValue>(id),
        FindAthlete = store.Cards.GetAnyCardOf,
        BuySlots = buySlots,
    };
}
