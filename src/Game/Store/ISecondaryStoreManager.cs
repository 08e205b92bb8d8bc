using Zarn.Online;

namespace Zarn.Store;

/// <summary>The player's inventory and the offers for it.</summary>
public interface ISecondaryStoreManager : IOnlineManager
{
    /// <summary>Raised on the main thread when the player has more or less than before.</summary>
    event Action<PlayerCurrencies>? OnChangeCurrency;

    /// <summary>What the player has to pay with.</summary>
    PlayerCurrencies PlayerCurrencies { get; }
}
