using Zarn.Online.Requests;

namespace Zarn.Online.Sdk;

/// <summary>Products that are bought with play money.</summary>
public sealed class PrimaryStoreClient : PlatformClient
{
    internal PrimaryStoreClient(ServicesClient services) : base("primaryStore", RequestType.Generic, services)
    {
    }

    public ServicesRequest<List<StoreProduct>> RequestProducts() =>
        ReadMember<List<StoreProduct>>("Products", "requestProducts", new { Services.SpaceId });

    /// <summary>The player's play money, in dollars.</summary>
    public ServicesRequest<decimal> RequestPurse() => ReadMember<decimal>("Money", "requestPurse", new { Services.SpaceId });

    /// <summary>Has a purchase checked and paid. The same order is paid only once, and always returns the same record.</summary>
    /// <param name="productId">The product.</param>
    /// <param name="orderId">The player's order.</param>
    /// <param name="purchaseToken">The payment platform's token.</param>
    /// <param name="price">The price that the player has seen. If the league has another one, nothing is bought.</param>
    public ServicesRequest<PurchaseRecord> RecordPurchase(string productId, string orderId, string purchaseToken, decimal? price = null) =>
        Write<PurchaseRecord>("recordPurchase", new { ProductId = productId, OrderId = orderId, PurchaseToken = purchaseToken, Price = price });

    /// <summary>Requests the content of purchases. It doesn't come with the answer but with a notice about the inventory.</summary>
    public ServicesRequest<EmptyResult> RequestStoreSyncFromTransaction(IReadOnlyList<string> transactionIds) =>
        Write<EmptyResult>("requestStoreSyncFromTransaction", new { TransactionIds = transactionIds });
}
