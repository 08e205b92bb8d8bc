using Zarn.Online;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it.</summary>
public interface ISecondaryStoreManager : IOnlineManager
{
    /// <summary>Raised on the main thread when the player has more or less than before.</summary>
    event Action<PlayerCurrencies>? OnChangeCurrency;

    /// <summary>Raised on the main thread when the player's cards have been read.</summary>
    event Action? OnInventoryReady;

    /// <summary>Raised on the main thread when cards went into a line-up.</summary>
    event Action? OnNewLockedCards;

    /// <summary>All cards of the player, those in line-ups too.</summary>
    int CardCount { get; }

    /// <summary>What the player has to pay with.</summary>
    PlayerCurrencies PlayerCurrencies { get; }
}
