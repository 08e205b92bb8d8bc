using System.Globalization;
using Zarn.Online.Utils;
using Zarn.Store.Billing;

namespace Zarn.Platform.Monetisation;

/// <summary>
/// Billing as the game uses it, independent of the platform: it calls the platform's library, and waits for the event that answers each
/// call.
/// </summary>
/// <param name="configure">Returns the settings, once a player is signed in.</param>
/// <param name="connect">Makes the billing library, which sends its answers to the given object.</param>
/// <param name="enableDebugLog">Whether to log all calls and answers.</param>
internal sealed partial class MonetisationCore(Func<TavrishConfig> configure, Func<IMonetisationEvents, IBillingLibrary> connect, bool enableDebugLog = false)
    : IMonetisationCore
{
    /// <summary>How long to wait for an answer that needs no player. The league answers in less time.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(40);

    /// <summary>
    /// How long to wait for the player's decision. After that the platform has probably lost the request, and new purchases must be possible.
    /// </summary>
    private static readonly TimeSpan _longestThought = TimeSpan.FromMinutes(10);

    private readonly LogHelper _log = new(LogCategory.PrimaryStore, enableDebugLog);
    private readonly CancellationTokenSource _leaving = new();

    /// <summary>
    /// Validates one payment at a time, because the answer may not name the order: the next answer belongs to the payment that was sent.
    /// </summary>
    private readonly OneByOne _validating = new();

    /// <summary>Orders whose validation was never answered. A late answer about one of them must not be taken for another order's.</summary>
    private readonly HashSet<string> _unanswered = [];
    private TavrishConfig _config = new();
    private IBillingLibrary? _library;

    public event Action? Paid;

    public bool IsInitialised { get; private set; }

    public bool IsStoreAvailable => IsInitialised && _library?.NativeIsStoreAvailable() == true;

    public async Task<InitialisationState> Initialise()
    {
        _config = configure();
        return (await OnInitialised.Answer(Begin, static _ => true, _patience, _leaving.Token)).State;

        void Begin()
        {
            IBillingLibrary library = _library ??= connect(this);
            library.NativeEnableDebug(enableDebugLog);
            library.NativeSetTavrishEnv(_config.Environment);
            library.NativeSetApplicationUsername(_config.DeviceId);
            library.NativeInitialise(_config.GameId, _config.LanguageCode, _config.IncludeDynamicStoreOnInitialisation);
        }
    }

    public async Task<BillingAnswer<IReadOnlyList<Store.Billing.Product>>> QueryInventory()
    {
        (ResultState state, IReadOnlyList<Product>? products) =
            await Ask(OnInventoryReceived, library => library.NativeQueryInventory([.. _dynamicStoreProducts.Select(static product => product.ProductId)]));
        return new(state, [.. (products ?? []).Select(ToGoods)]);
    }

    public async Task<BillingAnswer<Transaction>> PurchaseProduct(string productId)
    {
        (ResultState state, Transaction? payment) = await Ask(OnProductPurchased, library => library.NativePurchaseProduct(productId),
            paid => paid.ProductId.Length == 0 || paid.ProductId.Equals(productId, StringComparison.OrdinalIgnoreCase), _longestThought);
        return state != ResultState.Success ? new(state) : payment is { TransactionId.Length: > 0 } ? new(state, payment) : new(ResultState.Error);
    }

    public async Task<BillingAnswer<IReadOnlyList<Transaction>>> QueryPendingPurchases()
    {
        (ResultState state, IReadOnlyList<Transaction>? payments) = await Ask(OnPendingPurchasesReceived, static library => library.NativeQueryPendingPurchases());
        return new(state, payments);
    }

    public Task<ValidationAnswer> ValidatePurchase(Transaction transaction) => _validating.Run(() => Validate(transaction));

    public Task<ResultState> ConsumeProduct(Transaction transaction) =>
        End(transaction, OnProductConsumed, static (library, payment) => library.NativeConsumePurchase(payment));

    public Task<ResultState> FinishPendingTransaction(Transaction transaction) =>
        End(transaction, OnTransactionFinished, static (library, payment) => library.NativeAcknowledgePurchase(payment));

    /// <summary>Cancels all waiting calls. Payments that aren't finished come back as pending at the next start.</summary>
    public void Dispose()
    {
        IsInitialised = false;
        _leaving.Cancel();
        _library?.NativeFinalise();
        _library = null;
    }

    private async Task<ValidationAnswer> Validate(Transaction transaction)
    {
        if (!IsInitialized())
            return new(ValidationState.Pending);
        // The web shop has already validated its payments.
        if (transaction.Source == TransactionSource.Codashop)
        {
            OnTransactionValidatedV2.Raise(ValidationState.Valid, new TavrishTransactionV2 { VelmoraTransactionId = transaction.TransactionId });
            return new(ValidationState.Valid, transaction.TransactionId);
        }
        _unanswered.Remove(transaction.OrderId);
        (ValidationState state, TavrishTransactionV2? checkedPayment) = await OnTransactionValidatedV2.Answer(
            () => _library!.NativeValidatePurchaseV2(
                transaction.ProductId, transaction.Google.OriginalJson, _config.GooglePublicKey, transaction.Google.Signature, _config.ForwardedFor, _config.Metadata),
            told => !_unanswered.Contains(told.OriginalTransactionId), _patience, _leaving.Token);
        if (checkedPayment is null)
            _unanswered.Add(transaction.OrderId);
        return new(state, checkedPayment?.VelmoraTransactionId ?? "", IsUnknown: checkedPayment?.Answer == TavrishValidationStateV2.NOT_FOUND, checkedPayment?.Message ?? "");
    }

    /// <summary>Finishes a payment in the shop in which it was made.</summary>
    private async Task<ResultState> End(Transaction transaction, BillingEvent<ResultState, Transaction> ended, Action<IBillingLibrary, string> end)
    {
        string payment = transaction.TransactionId;
        if (transaction.Source == TransactionSource.Codashop)
            (ended, end) = (CodashopConsumed, (library, order) => library.NativeCodashopConsumeTransaction(_config.CodashopGameKey, _config.CodashopUserId, order));
        return (await Ask(ended, library => end(library, payment), told => told.TransactionId.Length == 0 || told.TransactionId == payment)).State;
    }

    private async Task<(ResultState State, T? Told)> Ask<T>(
        BillingEvent<ResultState, T> answer, Action<IBillingLibrary> call, Func<T, bool>? isAnswer = null, TimeSpan? patience = null) =>
        IsInitialized()
            ? await answer.Answer(() => call(_library!), isAnswer ?? (static _ => true), patience ?? _patience, _leaving.Token)
            : (ResultState.ServiceDisconnected, default);

    /// <summary>Turns a platform's product into one for the game's shop.</summary>
    private static Store.Billing.Product ToGoods(Product product) => new(
        product.ProductId, product.DynamicStore.Type.Equals("Durable", StringComparison.OrdinalIgnoreCase), product.Title, product.Description,
        ReadPrice(product.Price), ReadPrice(product.IntroPrice), product.PriceCurrencyCode, product.PriceDecimal);

    /// <summary>Turns a price such as "$4.99" into an amount that is written as usual in the player's language.</summary>
    private static TextData ReadPrice(string price) => price.StartsWith('$') && decimal.TryParse(price.AsSpan(1), CultureInfo.InvariantCulture, out decimal dollars)
        ? NumberLocalizationHelper.FormatCurrency((double)dollars, decimalDigits: 2)
        : TextData.Literal(price);

    private bool IsInitialized()
    {
        _leaving.Token.ThrowIfCancellationRequested();
        if (!IsInitialised)
            _log.Warn("Monetisation Core not initialised yet! Call Initialise() first and wait for the callback.");
        return IsInitialised;
    }
}
