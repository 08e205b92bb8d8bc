using Zarn.Online;
using Zarn.SportsData;

namespace Zarn.Store.Billing;

/// <summary>Buying with play money.</summary>
public interface IPrimaryStoreManager : IOnlineManager
{
    /// <summary>Whether anything can be bought.</summary>
    bool IsAvailable { get; }

    /// <summary>The products, in the platform's order.</summary>
    IReadOnlyList<PrimaryStoreProduct> GetProducts();

    /// <summary>
    /// Lets the player pay, hands over the goods and opens the packs and boxes in them. <see cref="PurchaseFailure.Explain"/> has a
    /// sentence for every failure. Paid goods that are late come by themselves, at the latest after the next start.
    /// </summary>
    /// <param name="productId">The product to buy.</param>
    /// <param name="game">The two teams of the game that its box is for, if it is for one.</param>
    /// <param name="onPaid">Called once the player has paid and only the goods are missing.</param>
    Task<OnlineAsyncResult<InventoryChange>> BuyProduct(string productId, IReadOnlyList<TeamId>? game = null, Action? onPaid = null);
}
