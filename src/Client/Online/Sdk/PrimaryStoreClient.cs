using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>What is bought with play money.</summary>
public sealed class PrimaryStoreClient : PlatformClient
{
    internal PrimaryStoreClient(ServicesClient services) : base("primaryStore", RequestType.Generic, services)
    {
    }

    public ServicesRequest<List<StoreProduct>> RequestProducts() =>
        ReadMember<List<StoreProduct>>("Products", "requestProducts", new { Services.SpaceId });

    /// <summary>How much play money is left, in dollars.</summary>
    public ServicesRequest<decimal> RequestPurse() => ReadMember<decimal>("Money", "requestPurse", new { Services.SpaceId });

    /// <summary>Has a purchase checked and paid; the same order always gives the same record, and is paid once.</summary>
    /// <param name="productId">What is bought.</param>
    /// <param name="orderId">The player's order.</param>
    /// <param name="purchaseToken">The platform's own word for the payment.</param>
    /// <param name="price">What the player has agreed to pay. At another price nothing is bought.</param>
    public ServicesRequest<PurchaseRecord> RecordPurchase(string productId, string orderId, string purchaseToken, decimal? price = null) =>
        Write<PurchaseRecord>("recordPurchase", new { ProductId = productId, OrderId = orderId, PurchaseToken = purchaseToken, Price = price });

    /// <summary>Asks for the goods of purchases. They come as a notice of the inventory, not as an answer.</summary>
    public ServicesRequest<EmptyResult> RequestStoreSyncFromTransaction(IReadOnlyList<string> transactionIds) =>
        Write<EmptyResult>("requestStoreSyncFromTransaction", new { TransactionIds = transactionIds });
}
