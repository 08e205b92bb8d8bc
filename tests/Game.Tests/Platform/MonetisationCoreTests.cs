/*
 * Checks how MonetisationCore matches the answers of a billing library to the calls that wait for
 * them. The nested Library records each request in Calls and never answers by itself. A test
 * starts a call, plays the answer through Says, and reads the result with After, which runs the
 * client for a moment first. Most calls need Connect beforehand, because a purchase without a
 * connection is turned down. Time passes only when the test runs the client, so timeouts of many
 * minutes are tested quickly.
 */
using System.Collections.Concurrent;
using Zarn.Core.Json;
using Zarn.Platform.Monetisation;
using Zarn.Store.Billing;

namespace Zarn.Game.Tests.Platform;

/// <summary>The billing with a library whose answers are late, repeated, unclear, missing, or about something else.</summary>
public sealed class MonetisationCoreTests : IDisposable
{
    /// <summary>
    /// Result codes that the tests hand to the listeners in place of the library. The answers to a
    /// validation use other codes, written out in the tests.
    /// </summary>
    private const int Ok = 0, Cancelled = 1, Error = 6, Disconnected = -1;

    private readonly ClientStage _client = new();
    private readonly Library _library = new();
    /// <summary>
    /// Not readonly, because some tests replace it with one that has another configuration before
    /// they connect.
    /// </summary>
    private MonetisationCore _billing;

    public MonetisationCoreTests() => _billing = Make(new TavrishConfig());

    /// <summary>
    /// Read anew each time, so it speaks to the billing that connected last. It is null until one
    /// has connected.
    /// </summary>
    private IMonetisationEvents Says => _library.Answers;

    [Fact]
    public void Each_call_hears_its_own_answer_once()
    {
        Connect();
        Task<BillingAnswer<Transaction>> coins = _billing.PurchaseProduct("coins");
        Assert.Equal("Purchase coins", _library.Calls.Last());
        // An answer about another product must leave the purchase open.
        Says.OnProductPurchasedListener(Ok, "", Paid("gems", "1"));
        _client.Run(0.1);
        Assert.False(coins.IsCompleted);
        Says.OnProductPurchasedListener(Ok, "", Paid("COINS", "2"));
        Says.OnProductPurchasedListener(Ok, "", Paid("coins", "3"));
        // The product matches regardless of case, so "COINS" settles the call. The answer with
        // token 3 comes too late to change the result, and the token becomes the TransactionId.
        Assert.Equal("2", After(coins).Result!.TransactionId);

        Task<BillingAnswer<Transaction>> gems = _billing.PurchaseProduct("gems");
        // A repeated answer about the earlier purchase is passed over. The cancellation after it
        // names no product and therefore counts for the open call.
        Says.OnProductPurchasedListener(Ok, "", Paid("coins", "2"));
        Says.OnProductPurchasedListener(Cancelled, "", "");
        Assert.Equal(ResultState.UserCanceled, After(gems).State);

        Task<ResultState> consumed = _billing.ConsumeProduct(new Transaction { TransactionId = "2" });
        // Consumption is matched by token: the error for "1" is ignored and the call for "2"
        // succeeds.
        Says.OnProductConsumedListener(Error, "", Single("gems", "1"), "1");
        Says.OnProductConsumedListener(Ok, "", Single("coins", "2"), "2");
        Assert.Equal(ResultState.Success, After(consumed));

    }

    [Fact]
    public void A_library_that_breaks_counts_as_silent()
    {
        Connect();
        // Set only after connecting, because Connect would break too.
        _library.Breaks = true;
        // After lets just a moment pass, so these results come from the exception and not from
        // waiting. A payment stays pending, as nothing is known about it.
        Assert.Equal(ResultState.ServiceTimeout, After(_billing.PurchaseProduct("coins")).State);
        Assert.Equal(ValidationState.Pending, After(_billing.ValidatePurchase(new Transaction())).State);
        Assert.Equal(InitialisationState.ErrorTimeOut, After(Make(new TavrishConfig()).Initialise()));
    }

    /// <summary>
    /// The service may use another id for a payment than the platform, so only the order tells which one an answer is about. A late one is
    /// about an earlier payment.
    /// </summary>
    [Fact]
    public void Payments_are_checked_one_after_the_other()
    {
        Connect();
        // Building the array starts all three checks at once, but the billing sends only one to
        // the library at a time.
        Task<ValidationAnswer>[] answers = [.. Enumerable.Range(1, 3).Select(order => _billing.ValidatePurchase(new Transaction { Google = new() { OrderId = $"order {order}" } }))];
        // Long enough for the first check to time out, upon which the second is sent.
        _client.Run(41, frame: 1);
        Assert.Equal(ValidationState.Pending, After(answers[0]).State);
        // Names order 1, whose check has already timed out, so it must not settle the second one.
        Says.OnValidatePurchaseV2Listener(Ok, "", """{"OriginalTransactionId":"order 1","VelmoraTransactionId":"first"}""");
        // The id 4711 belongs to none of the payments, so the answer is taken to be about the
        // check that is under way.
        Says.OnValidatePurchaseV2Listener(Ok, "", """{"OriginalTransactionId":"4711","VelmoraTransactionId":"second"}""");
        Assert.Equal("second", After(answers[1]).VelmoraTransactionId);
        // The third request has gone out only now, after the second was answered.
        Assert.Equal(3, _library.Calls.Count(static call => call.StartsWith("Validate", StringComparison.Ordinal)));
        Says.OnValidatePurchaseV2Listener(404, "", "");
        Assert.Equal(new ValidationAnswer(ValidationState.Invalid, IsUnknown: true), After(answers[2]));
    }

    [Fact]
    public void Requests_to_a_silent_billing_library_time_out_but_the_player_may_take_time_to_decide()
    {
        Task<InitialisationState> connected = _billing.Initialise();
        _client.Run(41, frame: 1);
        Assert.Equal(InitialisationState.ErrorTimeOut, After(connected));
        // Turned down without asking the library, as nothing has connected yet.
        Assert.Equal(ResultState.ServiceDisconnected, After(_billing.PurchaseProduct("coins")).State);
        Assert.DoesNotContain("Purchase coins", _library.Calls);

        // The late answer still connects, and the loss of connection reported after it doesn't
        // make the store unavailable.
        Says.OnInitialisedListener(Ok, "", "[]");
        Says.OnInitialisedListener(Disconnected, "", "");
        _client.Run(0.1);
        Assert.True(_billing.IsStoreAvailable);
        Task<BillingAnswer<Transaction>> asked = _billing.PurchaseProduct("coins");
        Task<ResultState> finished = _billing.FinishPendingTransaction(new Transaction { TransactionId = "1" });
        Task<ValidationAnswer> valid = _billing.ValidatePurchase(new Transaction());
        // After 500 seconds the other requests have timed out, but the purchase is still open,
        // because the player may be deciding. It ends within the 110 seconds that follow.
        _client.Run(500, frame: 10);
        Assert.Equal((ResultState.ServiceTimeout, ValidationState.Pending), (After(finished), After(valid).State));
        Assert.False(asked.IsCompleted);
        _client.Run(110, frame: 10);
        Assert.Equal(ResultState.ServiceTimeout, After(asked).State);
        int paid = 0;
        // No call is waiting any more, so a late payment is announced by this event. The
        // cancellation before it raises nothing, hence a count of 1.
        _billing.Paid += () => paid++;
        Says.OnProductPurchasedListener(Cancelled, "", "");
        Says.OnProductPurchasedListener(Ok, "", Paid("coins", "1"));
        _client.Run(0.1);
        Assert.Equal(1, paid);

        asked = _billing.PurchaseProduct("coins");
        // Disposal cancels the open purchase and finalises the library last. An initialisation
        // that is answered afterwards must not bring the store back.
        _billing.Dispose();
        _client.Run(0.1);
        Assert.True(asked.IsCanceled);
        Assert.Equal("Finalise", _library.Calls.Last());
        Says.OnInitialisedListener(Ok, "", "[]");
        _client.Run(0.1);
        Assert.False(_billing.IsStoreAvailable);
    }

    /// <summary>Without a clear answer a payment may still become valid.</summary>
    [Theory]
    [InlineData(0, ValidationState.Valid)]
    [InlineData(401, ValidationState.Invalid)]
    [InlineData(404, ValidationState.Invalid)]
    [InlineData(500, ValidationState.Pending)]
    [InlineData(503, ValidationState.Pending)]
    public void Only_a_clear_answer_settles_a_payment(int code, ValidationState state)
    {
        Connect();
        Task<ValidationAnswer> answer = _billing.ValidatePurchase(new Transaction());
        // The body is empty, so the code alone decides the state.
        Says.OnValidatePurchaseV2Listener(code, "", "{}");
        Assert.Equal(state, After(answer).State);
    }

    [Theory]
    [InlineData(-33, ValidationState.Pending)]
    [InlineData(-34, ValidationState.Invalid)]
    [InlineData(-5, ValidationState.Invalid)]
    [InlineData(-6, ValidationState.Pending)]
    [InlineData(-17, ValidationState.Invalid)]
    [InlineData(-999, ValidationState.Pending)]
    public void Answers_of_the_earlier_validation_service_are_understood(int code, ValidationState state)
    {
        Connect();
        List<ValidationState> heard = [];
        // These answers come without a call to ValidatePurchase, so the state can only be heard
        // through the event.
        _billing.OnTransactionValidated.Raised += (told, _) => heard.Add(told);
        // Codes without a clear meaning, such as -999, leave the payment pending instead of
        // rejecting it.
        Says.OnValidatePurchaseListener(code, "", "{}");
        _client.Run(0.1);
        Assert.Equal([state], heard);
    }

    /// <summary>
    /// A success without a readable purchase, an empty list included, ends the call with an error
    /// rather than leaving it open until it times out.
    /// </summary>
    [Theory]
    [InlineData(Ok, "no JSON")]
    [InlineData(Ok, "[]")]
    [InlineData(4711, "")]
    public void A_purchase_whose_receipt_cannot_be_read_is_an_error(int code, string purchases)
    {
        Connect();
        Task<BillingAnswer<Transaction>> bought = _billing.PurchaseProduct("coins");
        Says.OnProductPurchasedListener(code, "", purchases);
        Assert.Equal(ResultState.Error, After(bought).State);
    }

    [Fact]
    public void Details_from_the_catalogue_are_added_to_their_product()
    {
        // The catalogue comes with the answer to the initialisation, and its ids are the ones that
        // are then asked for.
        Connect("""[{"id":"crown","type":"Durable","currency_sigle":"$"},{"id":"gone","type":"Durable"}]""");
        Task<BillingAnswer<IReadOnlyList<Zarn.Store.Billing.Product>>> sold = _billing.QueryInventory();
        Assert.Equal("Query crown, gone", _library.Calls.Last());
        Says.OnInventoryReceivedListener(Ok, "", """[{"Sku":"crown","Price":"$4.99"},{"Sku":"coins","Price":"4,99 €"}]""");
        // "crown" is in both lists, so it is durable and its price is formatted anew with the sign
        // from the catalogue. "coins" is unknown to the catalogue and keeps its price as it is.
        // "gone" was not returned by the store and is left out.
        Assert.Equal(
            [("crown", true, NumberLocalizationHelper.FormatCurrency(4.99, 2)), ("coins", false, TextData.Literal("4,99 €"))],
            After(sold).Result!.Select(static product => (product.ProductId, product.IsDurable, product.Price)));
    }

    [Fact]
    public void Purchases_on_the_web_count_only_where_they_are_switched_on()
    {
        const string Web = """[{"OrderId":"w1","Sku":"coins","PurchaseDate":"2026-03-01T12:00:00Z"}]""";
        _billing = Make(new TavrishConfig { IncludeCodashopOnPrimaryStore = true, CodashopGameKey = "key", CodashopUserId = "user" });
        Connect();
        Task<BillingAnswer<IReadOnlyList<Transaction>>> pending = _billing.QueryPendingPurchases();
        Says.OnPendingPurchasesListener(Ok, "", Paid("coins", "1"));
        _client.Run(0.1);
        // The web is asked only after the platform has answered, and the call ends when both have.
        // The result lists the platform's payments first.
        Assert.Equal("Web pending", _library.Calls.Last());
        Says.OnCodashopTransactionsReceivedListener(Ok, "", Web);
        IReadOnlyList<Transaction> payments = After(pending).Result!;
        Assert.Equal([TransactionSource.Google, TransactionSource.Codashop], payments.Select(static payment => payment.Source));
        Transaction web = payments[1];
        // The purchase date becomes milliseconds since 1970: noon UTC of that day is
        // 1772366400000. The library says nothing here, yet the web payment is validated at once,
        // with its order id.
        Assert.Equal((1772366400000, "w1"), (web.PurchaseTime, After(_billing.ValidatePurchase(web)).VelmoraTransactionId));

        Task<ResultState> consumed = _billing.ConsumeProduct(web);
        Assert.Equal("Web consume w1", _library.Calls.Last());
        Says.OnCodashopTransactionConsumedListener(-13, "", "");
        Assert.Equal(ResultState.ItemAlreadyOwned, After(consumed));
    }

    /// <summary>Developers log everything, and send their logs to others.</summary>
    [Fact]
    public void No_log_line_holds_what_proves_a_payment()
    {
        _billing = Make(new TavrishConfig { DeviceId = "secret player" }, enableDebugLog: true);
        Connect();
        // All values that must stay out of the log contain "secret", so one search finds any of
        // them. The token also stands inside OriginalJson, and the signature holds a backslash and
        // a quote, so both appear in escaped form as well.
        GoogleTransaction payment = new()
        {
            Sku = "coins",
            OrderId = "order 1",
            PurchaseToken = "secret token",
            OriginalJson = """{"purchaseToken":"secret token","purchaseState":4}""",
            Signature = "secret\\\"signature",
            ObfuscatedProfileId = "secret profile",
        };
        Task<BillingAnswer<Transaction>> bought = _billing.PurchaseProduct("coins");
        Says.OnProductPurchasedListener(Ok, "done", JsonHelper.ToJson<GoogleTransaction[]>([payment]));
        Transaction paid = After(bought).Result!;
        Assert.True(paid.Google.IsDeferredPurchase);
        // Logs the objects themselves, since their text form must not reveal anything either.
        Logger.InfoLocal(LogCategory.PrimaryStore, "{0} {1}", paid, paid.Google);
        // Makes sure that the answer was logged at all. Without this the next check would also
        // pass on an empty log.
        Assert.Contains(_client.Log.Entries, static entry => entry.Message.StartsWith("OnProductPurchasedListener: [OK] done : [{\"Sku\":\"coins\"", StringComparison.Ordinal));
        Assert.DoesNotContain(_client.Log.Entries, static entry => entry.Message.Contains("secret", StringComparison.Ordinal));
    }

    /// <summary>
    /// The billing goes first, and the client runs once more so that cancelled calls can end before
    /// it is gone. One test has already disposed of the billing, so a second Dispose must do no
    /// harm.
    /// </summary>
    public void Dispose()
    {
        _billing.Dispose();
        _client.Run(0.1);
        _client.Dispose();
    }

    /// <summary>
    /// Consumption is answered with a single object, while a purchase is answered with an array,
    /// which Paid adds around it.
    /// </summary>
    private static string Single(string product, string token) => JsonHelper.ToJson(new GoogleTransaction { Sku = product, PurchaseToken = token });

    private static string Paid(string product, string token) => $"[{Single(product, token)}]";

    /// <summary>
    /// Every billing made here shares the one library, so Calls goes on and the answers belong to
    /// the billing that connected last.
    /// </summary>
    private MonetisationCore Make(TavrishConfig config, bool enableDebugLog = false) => new(() => config, _library.Connect, enableDebugLog);

    /// <summary>
    /// The call has to start before the answer is given, because Initialise has to hand over the
    /// listener first.
    /// </summary>
    private void Connect(string catalogue = "[]")
    {
        Task<InitialisationState> connected = _billing.Initialise();
        Says.OnInitialisedListener(Ok, "", catalogue);
        Assert.Equal(InitialisationState.Success, After(connected));
    }

    /// <summary>
    /// Runs the client so that an answer can get through, then insists on a completed task. Reading
    /// the Result of an open one would block the thread that runs the client. A cancelled task
    /// makes Result throw, so cancellation is checked on the task itself.
    /// </summary>
    private T After<T>(Task<T> call)
    {
        _client.Run(0.1);
        Assert.True(call.IsCompleted, "Nobody has answered.");
        return call.Result;
    }

    /// <summary>Records the requests, and leaves the answers to the test.</summary>
    private sealed class Library : IBillingLibrary
    {
        public ConcurrentQueue<string> Calls { get; } = [];

        public IMonetisationEvents Answers { get; private set; } = null!;

        /// <summary>
        /// Affects connecting, purchasing and validating, the three methods that go through Work.
        /// </summary>
        public bool Breaks { private get; set; }

        public Library Connect(IMonetisationEvents answers)
        {
            // Breaks before the listener is stored, so a failed connection leaves Answers as it
            // was.
            Work();
            Answers = answers;
            return this;
        }

        /// <summary>
        /// The settings aren't recorded, so that the last entry in Calls is a request.
        /// </summary>
        public void NativeEnableDebug(bool isEnabled) { }

        public void NativeSetTavrishEnv(TavrishEnvironment environment) { }

        public void NativeSetApplicationUsername(string name) { }

        public void NativeInitialise(int gameId, string languageCode, bool withDynamicStore) => Calls.Enqueue("Initialise");

        public void NativeQueryInventory(IReadOnlyList<string> productIds) => Calls.Enqueue($"Query {string.Join(", ", productIds)}");

        public void NativePurchaseProduct(string productId)
        {
            Work();
            Calls.Enqueue($"Purchase {productId}");
        }

        public void NativeAcknowledgePurchase(string purchaseToken) => Calls.Enqueue($"Acknowledge {purchaseToken}");

        public void NativeConsumePurchase(string purchaseToken) => Calls.Enqueue($"Consume {purchaseToken}");

        /// <summary>
        /// Constantly true, so IsStoreAvailable can only become false through the billing's own
        /// state.
        /// </summary>
        public bool NativeIsStoreAvailable() => true;

        public void NativeQueryPendingPurchases() => Calls.Enqueue("Pending");

        public void NativeValidatePurchaseV2(string productId, string receipt, string publicKey, string signature, string? forwardedFor, string? metadata)
        {
            Work();
            Calls.Enqueue($"Validate {productId}");
        }

        public void NativeCodashopGetPendingTransactions(string? gameKey, string? userId) => Calls.Enqueue("Web pending");

        public void NativeCodashopConsumeTransaction(string? gameKey, string? userId, string orderId) => Calls.Enqueue($"Web consume {orderId}");

        public void NativeFinalise() => Calls.Enqueue("Finalise");

        private void Work()
        {
            if (Breaks)
                throw new NotSupportedException("No billing today");
        }
    }
}
