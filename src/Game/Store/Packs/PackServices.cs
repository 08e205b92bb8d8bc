using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;

namespace Zarn.Store.Packs;

/// <summary>What the screens of packs and rewards need of the rest of the game.</summary>
public sealed record PackServices
{
    public required ISecondaryStoreManager Store { get; init; }

    /// <summary>The other rewards that wait to be shown.</summary>
    public required RewardSequencerManager Rewards { get; init; }

    /// <summary>The pages that the player can go to afterwards.</summary>
    public required IWays Ways { get; init; }

    /// <summary>Whether the collection has a limited number of slots.</summary>
    public required Func<bool> IsRosterLimited { get; init; }

    /// <summary>Opens a new card in large, where it can also be recycled; null if that isn't possible.</summary>
    public Action<CardValue>? OpenCard { get; init; }

    /// <summary>Asks the player to make room if there are too many cards. Called when the player leaves the new ones.</summary>
    public Action? CheckIfOverflow { get; init; }

    /// <summary>Collects the services of the player who is signed in.</summary>
    internal static PackServices Of(BasicManagers basics, StoreManagers store, IWays ways) => new()
    {
        Store = store.Inventory,
        Rewards = store.Rewards,
        Ways = ways,
        IsRosterLimited = () => basics.Switches.GetFeatureSwitch(FeatureSwitch.LimitedRoster),
    };
}
