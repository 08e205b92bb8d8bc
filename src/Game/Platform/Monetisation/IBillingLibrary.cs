namespace Zarn.Platform.Monetisation;

/// <summary>
/// The platform's billing library, together with the publisher's service that checks payments. All methods but <see cref="NativeIsStoreAvailable"/>
/// answer through an <see cref="IMonetisationEvents"/>.
/// </summary>
internal interface IBillingLibrary
{
    void NativeEnableDebug(bool isEnabled);

    void NativeSetTavrishEnv(TavrishEnvironment environment);

    /// <summary>Sets the player's id.</summary>
    void NativeSetApplicationUsername(string name);

    void NativeInitialise(int gameId, string languageCode, bool withDynamicStore);

    void NativeQueryInventory(IReadOnlyList<string> productIds);

    /// <summary>Asks the player to pay, and answers when he has decided.</summary>
    void NativePurchaseProduct(string productId);

    /// <summary>Finishes the purchase of a product that can be bought only once.</summary>
    void NativeAcknowledgePurchase(string purchaseToken);

    /// <summary>Finishes the purchase of a product that can be bought again.</summary>
    void NativeConsumePurchase(string purchaseToken);

    bool NativeIsStoreAvailable();

    void NativeQueryPendingPurchases();

    void NativeValidatePurchaseV2(string productId, string receipt, string publicKey, string signature, string? forwardedFor, string? metadata);

    void NativeCodashopGetPendingTransactions(string? gameKey, string? userId);

    void NativeCodashopConsumeTransaction(string? gameKey, string? userId, string orderId);

    /// <summary>Stops the library. A question to the player that is still open becomes meaningless.</summary>
    void NativeFinalise();
}

/// <summary>Receives the answers of the billing library, on any thread: a result code, a message for developers, and the data as JSON.</summary>
internal interface IMonetisationEvents
{
    void OnInitialisedListener(int code, string message, string products);

    void OnInventoryReceivedListener(int code, string message, string products);

    void OnProductPurchasedListener(int code, string message, string purchases);

    void OnTransactionFinishedListener(int code, string message, string purchase);

    void OnProductConsumedListener(int code, string message, string purchase, string purchaseToken);

    void OnPendingPurchasesListener(int code, string message, string purchases);

    void OnPurchasesListener(int code, string message, string purchases);

    void OnPurchaseHistoryListener(int code, string message, string purchases);

    void OnProductDynamicStoreListener(int code, string message, string products);

    void OnFeedDynamicStoreListener(int code, string message, string feed);

    void OnTavrishSubscriptionsListener(int code, string message, string subscriptions);

    void OnValidatePurchaseListener(int code, string message, string transaction);

    void OnValidatePurchaseV2Listener(int code, string message, string transaction);

    void OnCodashopTransactionsReceivedListener(int code, string message, string purchases);

    void OnCodashopTransactionConsumedListener(int code, string message, string purchase);

    void OnCodashopPurchaseSimulatedListener(int code, string message, string purchase);

    void OnInAppMessageReceivedListener(bool subscriptionUpdated);
}
