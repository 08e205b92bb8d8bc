using Zarn.Platform.Monetisation;

namespace Zarn.Game.Tests.Store;

/// <summary>Hears a billing library that knows of no payment until it speaks.</summary>
internal sealed class SilentPlatform(IMonetisationEvents listener) : IMonetisationEvents
{
    private Action? _unsaid;
    private bool _speaks;

    public bool IsAsked => _unsaid is not null;

    public void Speak()
    {
        _speaks = true;
        _unsaid!();
    }

    public void OnProductPurchasedListener(int code, string message, string purchases)
    {
        if (_speaks)
            listener.OnProductPurchasedListener(code, message, purchases);
        else
            _unsaid = () => listener.OnProductPurchasedListener(code, message, purchases);
    }

    public void OnPendingPurchasesListener(int code, string message, string purchases)
    {
        if (_speaks)
            listener.OnPendingPurchasesListener(code, message, purchases);
        else
            listener.OnPendingPurchasesListener(0, "", "[]");
    }

    public void OnInitialisedListener(int code, string message, string products) => listener.OnInitialisedListener(code, message, products);

    public void OnInventoryReceivedListener(int code, string message, string products) => listener.OnInventoryReceivedListener(code, message, products);

    public void OnTransactionFinishedListener(int code, string message, string purchase) => listener.OnTransactionFinishedListener(code, message, purchase);

    public void OnProductConsumedListener(int code, string message, string purchase, string purchaseToken) => listener.OnProductConsumedListener(code, message, purchase, purchaseToken);

    public void OnPurchasesListener(int code, string message, string purchases) => listener.OnPurchasesListener(code, message, purchases);

    public void OnPurchaseHistoryListener(int code, string message, string purchases) => listener.OnPurchaseHistoryListener(code, message, purchases);

    public void OnProductDynamicStoreListener(int code, string message, string products) => listener.OnProductDynamicStoreListener(code, message, products);

    public void OnFeedDynamicStoreListener(int code, string message, string feed) => listener.OnFeedDynamicStoreListener(code, message, feed);

    public void OnTavrishSubscriptionsListener(int code, string message, string subscriptions) => listener.OnTavrishSubscriptionsListener(code, message, subscriptions);

    public void OnValidatePurchaseListener(int code, string message, string transaction) => listener.OnValidatePurchaseListener(code, message, transaction);

    public void OnValidatePurchaseV2Listener(int code, string message, string transaction) => listener.OnValidatePurchaseV2Listener(code, message, transaction);

    public void OnCodashopTransactionsReceivedListener(int code, string message, string purchases) => listener.OnCodashopTransactionsReceivedListener(code, message, purchases);

    public void OnCodashopTransactionConsumedListener(int code, string message, string purchase) => listener.OnCodashopTransactionConsumedListener(code, message, purchase);

    public void OnCodashopPurchaseSimulatedListener(int code, string message, string purchase) => listener.OnCodashopPurchaseSimulatedListener(code, message, purchase);

    public void OnInAppMessageReceivedListener(bool subscriptionUpdated) => listener.OnInAppMessageReceivedListener(subscriptionUpdated);
}
