using Zarn.Online;
using Zarn.SportsData;

namespace Zarn.Store.Billing;

/// <summary>Buying with play money.</summary>
public interface IPrimaryStoreManager : IOnlineManager
{
    /// <summary>Whether anything can be bought.</summary>
    bool IsAvailable { get; }

    /// <summary>What is sold, in the platform's order.</summary>
    IReadOnlyList<PrimaryStoreProduct> GetProducts();

    /// <summary>
    /// Lets the player pay, hands over what was paid for and opens the packs and boxes in it. <see cref="PurchaseFailure.Explain"/> has a
    /// sentence for every other end. What was paid for and isn't there yet comes by itself, at the latest after the next start.
    /// </summary>
    /// <param name="productId">What to buy.</param>
    /// <param name="game">The two teams of the game that its box is for, where it has one.</param>
    /// <param name="onPaid">Called once the player has paid: from here on they only wait.</param>
    Task<OnlineAsyncResult<InventoryChange>> BuyProduct(string productId, IReadOnlyList<TeamId>? game = null, Action? onPaid = null);
}
