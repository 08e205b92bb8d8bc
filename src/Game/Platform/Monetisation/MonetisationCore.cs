using System.Globalization;
using Zarn.Online.Utils;
using Zarn.Store.Billing;

namespace Zarn.Platform.Monetisation;

/// <summary>
/// Billing as the game knows it, whoever carries it out: it drives the platform's library, and tells by its events what came of it. Each
/// call waits for the event that answers it.
/// </summary>
/// <param name="configure">What the billing has to know, as soon as somebody is signed in.</param>
/// <param name="connect">Makes the billing library, which answers to whom it is given.</param>
/// <param name="enableDebugLog">Whether everything that passes goes into the log.</param>
internal sealed partial class MonetisationCore(Func<TavrishConfig> configure, Func<IMonetisationEvents, IBillingLibrary> connect, bool enableDebugLog = false)
    : IMonetisationCore
{
    /// <summary>So long a machine may take, which is more than the league has for its answer.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(40);

    /// <summary>So long players may think about it. After that the platform has forgotten to answer, and nothing else could be bought.</summary>
    private static readonly TimeSpan _longestThought = TimeSpan.FromMinutes(10);

    private readonly LogHelper _log = new(LogCategory.PrimaryStore, enableDebugLog);
    private readonly CancellationTokenSource _leaving = new();

    /// <summary>The service needn't name an order as the platform does, so it is asked about one payment at a time, and its next answer counts.</summary>
    private readonly OneByOne _validating = new();

    /// <summary>The orders about which it was asked in vain. What it says of them later is no answer about another one.</summary>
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

    /// <summary>Whoever still waits for an answer has left. What was paid comes back as pending at the next start.</summary>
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
        // What is paid on the web was checked there.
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

    /// <summary>Ends a payment where it was made.</summary>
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

    /// <summary>What a shop sells, as the player reads it.</summary>
    private static Store.Billing.Product ToGoods(Product product) => new(
        product.ProductId, product.DynamicStore.Type.Equals("Durable", StringComparison.OrdinalIgnoreCase), product.Title, product.Description,
        ReadPrice(product.Price), ReadPrice(product.IntroPrice), product.PriceCurrencyCode, product.PriceDecimal);

    /// <summary>What comes as "$4.99" is money to the player, who reads it as their language writes it.</summary>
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
