/*
 * Stands between a billing library and the real listener, and passes each answer on with unchanged
 * arguments, either at once or after a fixed delay. Every callback wraps its call to the listener
 * in a closure and gives it to Tell, which alone decides about the time. A test can therefore put
 * it in front of any IMonetisationEvents without the listener noticing more than the delay. A
 * callback added to the interface has to go through Tell as well, or its answer would overtake the
 * delayed ones.
 */
using Zarn.Platform.Monetisation;

namespace Zarn.Game.Tests.Store;

/// <summary>Delays the answers of a billing library.</summary>
internal class SlowPlatform(IMonetisationEvents listener, TimeSpan by = default) : IMonetisationEvents
{
    /// <summary>
    /// This and the next callback are virtual because SilentPlatform holds back purchases; its
    /// overrides still end here, so the delay applies to them too.
    /// </summary>
    public virtual void OnProductPurchasedListener(int code, string message, string purchases) => Tell(() => listener.OnProductPurchasedListener(code, message, purchases));

    public virtual void OnPendingPurchasesListener(int code, string message, string purchases) => Tell(() => listener.OnPendingPurchasesListener(code, message, purchases));

    public void OnInitialisedListener(int code, string message, string products) => Tell(() => listener.OnInitialisedListener(code, message, products));

    public void OnInventoryReceivedListener(int code, string message, string products) => Tell(() => listener.OnInventoryReceivedListener(code, message, products));

    public void OnTransactionFinishedListener(int code, string message, string purchase) => Tell(() => listener.OnTransactionFinishedListener(code, message, purchase));

    public void OnProductConsumedListener(int code, string message, string purchase, string purchaseToken) => Tell(() => listener.OnProductConsumedListener(code, message, purchase, purchaseToken));

    public void OnPurchasesListener(int code, string message, string purchases) => Tell(() => listener.OnPurchasesListener(code, message, purchases));

    public void OnPurchaseHistoryListener(int code, string message, string purchases) => Tell(() => listener.OnPurchaseHistoryListener(code, message, purchases));

    public void OnProductDynamicStoreListener(int code, string message, string products) => Tell(() => listener.OnProductDynamicStoreListener(code, message, products));

    public void OnFeedDynamicStoreListener(int code, string message, string feed) => Tell(() => listener.OnFeedDynamicStoreListener(code, message, feed));

    public void OnTavrishSubscriptionsListener(int code, string message, string subscriptions) => Tell(() => listener.OnTavrishSubscriptionsListener(code, message, subscriptions));

    public void OnValidatePurchaseListener(int code, string message, string transaction) => Tell(() => listener.OnValidatePurchaseListener(code, message, transaction));

    public void OnValidatePurchaseV2Listener(int code, string message, string transaction) => Tell(() => listener.OnValidatePurchaseV2Listener(code, message, transaction));

    public void OnCodashopTransactionsReceivedListener(int code, string message, string purchases) => Tell(() => listener.OnCodashopTransactionsReceivedListener(code, message, purchases));

    public void OnCodashopTransactionConsumedListener(int code, string message, string purchase) => Tell(() => listener.OnCodashopTransactionConsumedListener(code, message, purchase));

    public void OnCodashopPurchaseSimulatedListener(int code, string message, string purchase) => Tell(() => listener.OnCodashopPurchaseSimulatedListener(code, message, purchase));

    public void OnInAppMessageReceivedListener(bool subscriptionUpdated) => Tell(() => listener.OnInAppMessageReceivedListener(subscriptionUpdated));

    private void Tell(Action answer)
    {
        // Without a delay the listener is called before the callback returns, on the same call
        // stack, so exceptions reach the caller. With one, the callback returns first and
        // Background.Observe takes over the task.
        if (by == TimeSpan.Zero)
            answer();
        else
            Background.Observe(TellLate());

        async Task TellLate()
        {
            // The wait takes no cancellation, so an answer that is under way can't be called off
            // through a token. Each answer waits on its own and doesn't hold up the next.
            await Time.Pass(by, CancellationToken.None);
            answer();
        }
    }
}
