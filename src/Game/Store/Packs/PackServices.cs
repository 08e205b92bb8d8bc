using Zarn.Online;
using Zarn.Online.Parameters;
using Zarn.Store.Cards;
using Zarn.Store.Rewards;

namespace Zarn.Store.Packs;

/// <summary>What the screens of packs and rewards need of the rest of the game.</summary>
public sealed record PackServices
{
    public required ISecondaryStoreManager Store { get; init; }

    /// <summary>What else waits to be shown.</summary>
    public required RewardSequencerManager Rewards { get; init; }

    /// <summary>Where one goes on afterwards.</summary>
    public required IWays Ways { get; init; }

    /// <summary>Whether the collection has only so many slots.</summary>
    public required Func<bool> IsRosterLimited { get; init; }

    /// <summary>Shows a new card alone, where it can be recycled too.</summary>
    public Action<CardValue>? OpenCard { get; init; }

    /// <summary>Asks the player to make room, if there are too many cards: they have seen the new ones and go on with what they did before.</summary>
    public Action? CheckIfOverflow { get; init; }

    /// <summary>Takes the services of the player who is signed in.</summary>
    internal static PackServices Of(BasicManagers basics, StoreManagers store, IWays ways) => new()
    {
        Store = store.Inventory,
        Rewards = store.Rewards,
        Ways = ways,
        IsRosterLimited = () => basics.Switches.GetFeatureSwitch(FeatureSwitch.LimitedRoster),
    };
}
