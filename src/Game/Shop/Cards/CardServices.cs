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

    /// <summary>The results of all teams.</summary>
    public required ILeagueInfoManager League { get; init; }

    public required IFeatureSwitchesManager Switches { get; init; }

    public required IWays Ways { get; init; }

    /// <summary>Makes the button of a lesson for the collection; null when there is no lesson to offer.</summary>
    public Func<ButtonBase?> FindLesson { get; init; } = static () => null;

    /// <summary>Advertisements; null to show none.</summary>
    public IAdsManager? Ads { get; init; }

    /// <summary>How much dust each card gives; null until the league has answered.</summary>
    public required ILive<DustConfig?> DustConfig { get; init; }

    /// <summary>The prices of the next levels; null until the league has answered.</summary>
    public required ILive<LevelupConfig?> LevelupConfig { get; init; }

    /// <summary>Finds a card in the catalog by its id; null when it isn't there.</summary>
    public required Func<Guid, CardValue?> CreateCard { get; init; }

    /// <summary>Finds any card of an athlete.</summary>
    public required Func<Guid, CardValue?> FindAthlete { get; init; }

    /// <summary>Opens the sheet that sells slots for cards.</summary>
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
