namespace Zarn.Platform.Monetisation;

/// <summary>
/// The platform's billing library, with the maker's service that checks payments. Everything but <see cref="NativeIsStoreAvailable"/> is
/// answered through an <see cref="IMonetisationEvents"/>.
/// </summary>
internal interface IBillingLibrary
{
    void NativeEnableDebug(bool isEnabled);

    void NativeSetTavrishEnv(TavrishEnvironment environment);

    /// <summary>Tells who plays.</summary>
    void NativeSetApplicationUsername(string name);

    void NativeInitialise(int gameId, string languageCode, bool withDynamicStore);

    void NativeQueryInventory(IReadOnlyList<string> productIds);

    /// <summary>Asks the player to pay, and answers once they have decided.</summary>
    void NativePurchaseProduct(string productId);

    /// <summary>Ends a purchase that there is once.</summary>
    void NativeAcknowledgePurchase(string purchaseToken);

    /// <summary>Ends a purchase that can be made again.</summary>
    void NativeConsumePurchase(string purchaseToken);

    bool NativeIsStoreAvailable();

    void NativeQueryPendingPurchases();

    void NativeValidatePurchaseV2(string productId, string receipt, string publicKey, string signature, string? forwardedFor, string? metadata);

    void NativeCodashopGetPendingTransactions(string? gameKey, string? userId);

    void NativeCodashopConsumeTransaction(string? gameKey, string? userId, string orderId);

    /// <summary>Ends everything. Whoever is being asked to pay needn't decide any more.</summary>
    void NativeFinalise();
}

/// <summary>Hears what the billing library answers, on any thread: a number, a word for developers, and what it is about as JSON.</summary>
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
