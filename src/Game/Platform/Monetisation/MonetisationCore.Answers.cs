/*
 * Turns the codes and JSON texts that the billing library sends into typed results, and hands them
 * to the calls that wait for them. A listener usually goes through Hear, which logs the answer
 * with its proofs masked and queues the rest with Tell; parsing, changes of state and the raising
 * of events then happen in the queued action. Initialisation has to succeed first, because its
 * catalogue is kept and completes the products of later inventory answers. Pending payments may
 * need two answers, the platform's and then the web shop's, with the first list kept in between.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Text.Json;
using System.Text.RegularExpressions;
using Zarn.Core.Json;
using Zarn.Store.Billing;

namespace Zarn.Platform.Monetisation;

// Receives the billing library's answers on any thread, and raises their events on the main thread, in the same order.
internal sealed partial class MonetisationCore : IMonetisationEvents
{
    /// <summary>
    /// The catalogue from the last successful initialisation. QueryInventory asks for the ids in
    /// it, and ReadProducts takes the shop details from it. A later answer to
    /// OnProductDynamicStoreListener doesn't change it.
    /// </summary>
    private IReadOnlyList<Product> _dynamicStoreProducts = [];
    /// <summary>
    /// The platform's pending payments, kept until the web shop's answer can be added. Each new
    /// platform answer replaces them, and a failed one leaves the list empty.
    /// </summary>
    private IReadOnlyList<Transaction> _pendingTransaction = [];

    public BillingEvent<InitialisationState, IReadOnlyList<Product>> OnInitialised { get; } = new(silence: InitialisationState.ErrorTimeOut);

    public BillingEvent<ResultState, IReadOnlyList<Product>> OnInventoryReceived { get; } = new();

    /// <summary>Raised after a purchase. If nothing was paid, the transaction is empty.</summary>
    public BillingEvent<ResultState, Transaction> OnProductPurchased { get; } = new();

    public BillingEvent<ResultState, Transaction> OnTransactionFinished { get; } = new();

    /// <summary>
    /// Also raised for web shop payments if IncludeCodashopOnPrimaryStore is set; see
    /// CodashopConsumed.
    /// </summary>
    public BillingEvent<ResultState, Transaction> OnProductConsumed { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<Transaction>> OnPendingPurchasesReceived { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<Transaction>> OnPurchasesReceived { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<Transaction>> OnPurchaseHistoryReceived { get; } = new();

    /// <summary>Products that were bought on another device. This platform sends them by itself; others have to be asked.</summary>
    public BillingEvent<ResultState, IReadOnlyList<Transaction>> OnProductsRestored { get; } = new();

    /// <summary>Groups of subscriptions for which the player no longer gets an introductory offer. Only other platforms have them.</summary>
    public BillingEvent<ResultState, IReadOnlyList<string>> OnSubscriptionOffersReceived { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<Product>> OnDynamicStoreProductsReceived { get; } = new();

    public BillingEvent<ResultState, string> OnDynamicStoreFeedReceived { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<TavrishSubscription>> OnActiveSubscriptionsReceived { get; } = new();

    public BillingEvent<ValidationState, TavrishTransaction> OnTransactionValidated { get; } = new();

    /// <summary>
    /// Validate raises this itself, as Valid, for a web shop payment, without a call to the
    /// library.
    /// </summary>
    public BillingEvent<ValidationState, TavrishTransactionV2> OnTransactionValidatedV2 { get; } = new();

    public BillingEvent<ResultState, IReadOnlyList<Transaction>> OnCodashopTransactionsReceived { get; } = new();

    public BillingEvent<ResultState, Transaction> OnCodashopTransactionConsumed { get; } = new();

    public BillingEvent<ResultState, Transaction> OnCodashopPurchaseSimulated { get; } = new();

    public BillingEvent<ResultState, bool> OnInAppMessageReceived { get; } = new();

    /// <summary>
    /// The event that ends the consumption of a web shop payment. End waits for it and the listener
    /// raises it, so both must choose it here; with different events, the waiting call would never
    /// see its answer.
    /// </summary>
    private BillingEvent<ResultState, Transaction> CodashopConsumed => _config.IncludeCodashopOnPrimaryStore ? OnProductConsumed : OnCodashopTransactionConsumed;

    void IMonetisationEvents.OnInitialisedListener(int code, string message, string products) => Hear((GoogleResultState)code, message, products, heard =>
    {
        // Empty unless the code is OK. A failure is still raised below, so that Initialise gets
        // its answer, but it leaves the earlier catalogue and IsInitialised as they were.
        IReadOnlyList<Product> listed = ReadCatalogue(heard, products);
        // A failure that arrives after a success doesn't count.
        if (heard == GoogleResultState.OK)
            (IsInitialised, _dynamicStoreProducts) = (true, listed);
        // Raised after the fields are set, so that whoever handles it already finds the core
        // initialised and the catalogue in place.
        OnInitialised.Raise(heard.ToInitialisationState(), listed);
    });

    void IMonetisationEvents.OnInventoryReceivedListener(int code, string message, string products) =>
        Hear(OnInventoryReceived, code, message, products, ReadProducts);

    void IMonetisationEvents.OnProductPurchasedListener(int code, string message, string purchases) => Hear((GoogleResultState)code, message, purchases, heard =>
    {
        // Only the first payment in the list counts. After a failure or with an empty list, an
        // empty transaction is raised: PurchaseProduct accepts one without a product id as its
        // answer, and so stops waiting.
        OnProductPurchased.Raise(heard.ToResultState(), ReadPayments(heard, purchases) is [{ } paid, ..] ? paid : new Transaction());
        if (heard == GoogleResultState.OK)
            Guard.Raise(Paid);
    });

    /// <summary>
    /// The code doesn't decide whether the purchase is read. If the text is unreadable, the
    /// transaction has the values of an empty GoogleTransaction; End accepts an empty TransactionId
    /// as an answer to its call.
    /// </summary>
    void IMonetisationEvents.OnTransactionFinishedListener(int code, string message, string purchase) =>
        Hear(OnTransactionFinished, code, message, purchase, static (_, told) => ToTransaction(Read<GoogleTransaction>(told)));

    /// <summary>
    /// The separate purchaseToken isn't used, because ToTransaction takes the token from the
    /// purchase itself, and End compares that one.
    /// </summary>
    void IMonetisationEvents.OnProductConsumedListener(int code, string message, string purchase, string purchaseToken) =>
        Hear(OnProductConsumed, code, message, purchase, static (_, told) => ToTransaction(Read<GoogleTransaction>(told)));

    void IMonetisationEvents.OnPendingPurchasesListener(int code, string message, string purchases) => Hear((GoogleResultState)code, message, purchases, heard =>
    {
        // Must be stored before the web shop is asked, because the answer to that request is
        // joined to this list. In that case nothing is raised here: QueryPendingPurchases goes on
        // waiting until OnCodashopTransactionsReceivedListener raises the event.
        _pendingTransaction = ReadPayments(heard, purchases);
        // Payments made in the web shop are added, if they count here.
        if (_config.IncludeCodashopOnPrimaryStore)
            _library?.NativeCodashopGetPendingTransactions(_config.CodashopGameKey, _config.CodashopUserId);
        else
            OnPendingPurchasesReceived.Raise(heard.ToResultState(), _pendingTransaction);
    });

    void IMonetisationEvents.OnPurchasesListener(int code, string message, string purchases) =>
        Hear(OnPurchasesReceived, code, message, purchases, ReadPayments);

    void IMonetisationEvents.OnPurchaseHistoryListener(int code, string message, string purchases) =>
        Hear(OnPurchaseHistoryReceived, code, message, purchases, ReadPayments);

    void IMonetisationEvents.OnProductDynamicStoreListener(int code, string message, string products) =>
        Hear(OnDynamicStoreProductsReceived, code, message, products, ReadCatalogue);

    void IMonetisationEvents.OnFeedDynamicStoreListener(int code, string message, string feed) =>
        Hear(OnDynamicStoreFeedReceived, code, message, feed, static (_, told) => told);

    void IMonetisationEvents.OnTavrishSubscriptionsListener(int code, string message, string subscriptions) =>
        Hear(OnActiveSubscriptionsReceived, code, message, subscriptions, static (_, told) => Read<TavrishSubscriptionList>(told).Subscriptions);

    void IMonetisationEvents.OnValidatePurchaseListener(int code, string message, string transaction) =>
        Hear((TavrishGoogleValidationState)code, message, transaction, heard => OnTransactionValidated.Raise(heard.ToValidationState(), Read<TavrishTransaction>(transaction)));

    /// <summary>
    /// Only an OK answer is parsed. For any other, the code and message are put into a new
    /// transaction, because Validate reads them from there: NOT_FOUND, for example, becomes
    /// IsUnknown in its result.
    /// </summary>
    void IMonetisationEvents.OnValidatePurchaseV2Listener(int code, string message, string transaction) =>
        Hear((TavrishValidationStateV2)code, message, transaction, heard => OnTransactionValidatedV2.Raise(
            heard.ToValidationState(), heard == TavrishValidationStateV2.OK ? Read<TavrishTransactionV2>(transaction) : new TavrishTransactionV2 { Answer = heard, Message = message }));

    void IMonetisationEvents.OnCodashopTransactionsReceivedListener(int code, string message, string purchases) => Hear((CodashopState)code, message, purchases, heard =>
    {
        // Read whatever the code is, unlike the platform's lists, which are empty after a failure.
        IReadOnlyList<Transaction> paid = [.. Read<List<CodashopTransaction>>(purchases).Select(ToTransaction)];
        // The platform's payments come first, and duplicates aren't removed. The state is the web
        // shop's alone: if it refuses, the event reports that refusal but still carries the
        // platform's payments.
        if (_config.IncludeCodashopOnPrimaryStore)
            OnPendingPurchasesReceived.Raise(heard.ToResultState(), [.. _pendingTransaction, .. paid]);
        else
            OnCodashopTransactionsReceived.Raise(heard.ToResultState(), paid);
    });

    void IMonetisationEvents.OnCodashopTransactionConsumedListener(int code, string message, string purchase) =>
        Hear((CodashopState)code, message, purchase, heard => CodashopConsumed.Raise(heard.ToResultState(), ToTransaction(Read<CodashopTransaction>(purchase))));

    void IMonetisationEvents.OnCodashopPurchaseSimulatedListener(int code, string message, string purchase) =>
        Hear((CodashopState)code, message, purchase, heard => OnCodashopPurchaseSimulated.Raise(heard.ToResultState(), ToTransaction(Read<CodashopTransaction>(purchase))));

    /// <summary>
    /// This answer has no result code and no JSON, so it bypasses Hear, does its own logging and
    /// counts as a success.
    /// </summary>
    void IMonetisationEvents.OnInAppMessageReceivedListener(bool subscriptionUpdated)
    {
        _log.Info("OnInAppMessageReceivedListener: subscriptionUpdated : {0}", subscriptionUpdated);
        Tell(() => OnInAppMessageReceived.Raise(ResultState.Success, subscriptionUpdated));
    }

    private static IReadOnlyList<Product> ReadCatalogue(GoogleResultState code, string json) =>
        ReadAll(code, json, static (DynamicStoreProduct listed) => new Product(listed));

    /// <summary>
    /// The type arguments are needed to select the ToTransaction overload for platform payments.
    /// </summary>
    private static IReadOnlyList<Transaction> ReadPayments(GoogleResultState code, string json) =>
        ReadAll<GoogleTransaction, Transaction>(code, json, ToTransaction);

    /// <summary>
    /// TransactionId holds the purchase token, not the order id, because End passes it to the
    /// library to consume or acknowledge the payment.
    /// </summary>
    private static Transaction ToTransaction(GoogleTransaction paid) => new()
    {
        ProductId = paid.Sku,
        TransactionId = paid.PurchaseToken,
        PurchaseTime = paid.PurchaseTime,
        Source = TransactionSource.Google,
        Google = paid,
    };

    /// <summary>
    /// Here TransactionId is the order id, which the web shop's consume call expects. A date
    /// without an offset is read as UTC and becomes Unix milliseconds: "1970-01-01T00:00:01" gives
    /// 1000. A missing or unreadable date gives 0.
    /// </summary>
    private static Transaction ToTransaction(CodashopTransaction paid) => new()
    {
        ProductId = paid.Sku,
        TransactionId = paid.OrderId,
        PurchaseTime = DateTimeOffset.TryParse(paid.PurchaseDate, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out DateTimeOffset at) ? at.ToUnixTimeMilliseconds() : 0,
        Source = TransactionSource.Codashop,
        Codashop = paid,
    };

    /// <summary>
    /// Joins each product to the first catalogue entry with exactly the same id, including case.
    /// Without a match it gets an empty entry rather than null, because ToGoods reads DynamicStore
    /// without a check.
    /// </summary>
    private IReadOnlyList<Product> ReadProducts(GoogleResultState code, string json) => ReadAll(code, json, (GoogleProduct sold) => new Product(sold)
    {
        DynamicStore = _dynamicStoreProducts.FirstOrDefault(listed => listed.ProductId == sold.Sku)?.DynamicStore ?? new DynamicStoreProduct(),
    });

    /// <summary>
    /// After a failure the text isn't parsed at all, so an empty or odd text that comes with an
    /// error code isn't logged as unreadable.
    /// </summary>
    private static IReadOnlyList<T> ReadAll<TTold, T>(GoogleResultState code, string json, Func<TTold, T> read) =>
        code == GoogleResultState.OK ? [.. Read<List<TTold>>(json).Select(read)] : [];

    /// <summary>Reads an answer. If it is unreadable the result is empty, so that the waiting caller still gets an answer.</summary>
    private static T Read<T>(string json) where T : class, new()
    {
        try
        {
            // A null from the parser also becomes an empty object, so callers needn't check for
            // it. Exceptions other than JsonException aren't caught here.
            return JsonHelper.ParseJson<T>(json) ?? new T();
        }
        catch (JsonException)
        {
            // Names only the expected type, because the text itself may contain the proofs that
            // Proof masks.
            Logger.ErrorLocal(LogCategory.PrimaryStore, "The billing library has sent a {0} that can't be read.", typeof(T).Name);
            return new T();
        }
    }

    /// <summary>
    /// The short way for answers with a platform code and a ResultState event. The listener's name
    /// must be passed on, otherwise the log would name this method instead.
    /// </summary>
    private void Hear<T>(
        BillingEvent<ResultState, T> answer, int code, string message, string told, Func<GoogleResultState, string, T> read, [CallerMemberName] string listener = "") =>
        Hear((GoogleResultState)code, message, told, heard => answer.Raise(heard.ToResultState(), read(heard, told)), listener);

    private void Hear<TCode>(TCode code, string message, string told, Action<TCode> tell, [CallerMemberName] string listener = "") where TCode : struct, Enum
    {
        // Logs on arrival, before queueing, so answers that Tell later drops are logged too. The
        // check avoids the masking when the log is off. For example, "signature":"abc" is logged
        // as "signature":"***".
        if (_log.IsDebugEnabled)
            _log.Info("{0}: [{1}] {2} : {3}", listener, code, message, Proof().Replace(told, "$1\"***\""));
        Tell(() => tell(code));
    }

    private void Tell(Action tell) => MainThread.Post(() =>
    {
        // Checked when the action runs, not when it is queued, so answers already in the queue at
        // Dispose are dropped as well. Otherwise a late success could set IsInitialised again.
        if (!_leaving.IsCancellationRequested)
            tell();
    });

    /// <summary>Finds the parts of an answer that prove a payment. They must never appear in a log.</summary>
    [GeneratedRegex("""("(?:purchaseToken|originalJson|signature|developerPayload|obfuscated\w+Id)"\s*:\s*)"(?:[^"\\]|\\.)*"?""", RegexOptions.IgnoreCase)]
    private static partial Regex Proof();
}
