using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Http;
using Zarn.Online.Notifications;
using Zarn.Online.Parameters;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;
using Zarn.Online.Utils;
using Zarn.SportsData;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Store.Billing;

/// <summary>Buying with play money: the platform takes the payment, <see cref="PurchaseDelivery"/> delivers the goods.</summary>
internal sealed class PrimaryStoreManager(
    OnlineSDK online, Errands errands, SecondaryStoreManager store, IMonetisationCore billing, IFeatureSwitchesManager switches, PlayerNotificationService notices) : IPrimaryStoreManager
{
    private static readonly TimeSpan _resumePeriod = TimeSpan.FromMinutes(1);

    private static readonly OnlineCall _fetchMapping = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.Generic, LogCategory.PrimaryStore)
    {
        Cache = new OnlineCache(ECacheName.SecondaryPrimaryMapping) { Type = ECacheType.Global },
        FailureLevel = LogLevel.Warning,
    };

    private readonly PurchaseDelivery _delivery = new(online, store, billing, notices);
    private IReadOnlyList<Product> _products = [];
    private IReadOnlyList<SecondaryStoreMapping> _mappings = [];
    private PeriodicExecuter? _resuming;
    private bool _hasUnfinished = true;

    /// <summary>How the last query of unfinished payments ended. It is repeated every minute, so the log tells only of a new failure.</summary>
    private ResultState _lastQuery = ResultState.Success;

    /// <summary>
    /// Whether a purchase timed out that the player may still pay for. Only after the next start is it certain that no payment comes.
    /// </summary>
    private bool _mayStillBePaid;
    private PrimaryStoreTransactionInfo? _last;

    /// <summary>The orders whose end somebody tells the player.</summary>
    private readonly HashSet<string> _followed = [];

    /// <summary>Whether it is known by now what can be bought. For tools: the shop wants <see cref="IsAvailable"/>.</summary>
    public bool IsInitialized => _products.Count > 0 && PrimaryStoreMappingInitialized;

    public bool IsAvailable => _products.Count > 0 && _mappings.Count > 0 && billing.IsStoreAvailable;

    /// <summary>The products that can be delivered, each with its offer of this moment. For tools: the shop wants <see cref="GetProducts"/>.</summary>
    public SecondaryStoreMappings PrimaryStoreMappings => new()
    {
        Mappings =
        [
            .. from mapping in _mappings
               let offer = store.PrimaryStoreOffers.GetValueOrDefault(mapping.TokenItemId)
               where offer is not null
               select mapping with { Offer = offer },
        ],
    };

    /// <summary>Whether the league has been asked for them. If it didn't answer, there are none.</summary>
    public bool PrimaryStoreMappingInitialized { get; private set; }

    /// <summary>Whether a product is being paid for or delivered.</summary>
    public bool HasInProgressTransaction { get; private set; }

    private bool IsSwitchedOn => switches.GetFeatureSwitch(FeatureSwitch.PrimaryStore);

    public void Init()
    {
        _resuming = new PeriodicExecuter(LogCategory.PrimaryStore, ResumeUnfinished, _resumePeriod);
        _delivery.Init();
        _resuming.Start();
        billing.Paid += OnPaid;
        store.Offers.Changed += Resume;
        online.Connection.OnRegained += Resume;
    }

    /// <summary>Loads the products. The main menu opens even if they can't be loaded.</summary>
    public async Task StartGameplay()
    {
        try
        {
            if (IsSwitchedOn)
                await Task.WhenAll(FetchProducts(), FetchMapping());
        }
        finally
        {
            online.SetConfigFlag(OnlineRequiredConfig.PrimaryStore);
        }
    }

    public void Shutdown()
    {
        _resuming?.Dispose();
        _delivery.Shutdown();
        billing.Paid -= OnPaid;
        billing.Dispose();
        store.Offers.Changed -= Resume;
        online.Connection.OnRegained -= Resume;
    }

    public IReadOnlyList<PrimaryStoreProduct> GetProducts() => [.. _products.Select(product =>
    {
        Guid token = _mappings.FirstOrDefault(mapping => mapping.PrimaryStoreItemId.Equals(product.ProductId, StringComparison.OrdinalIgnoreCase))?.TokenItemId ?? Guid.Empty;
        return new PrimaryStoreProduct(product, token, store.PrimaryStoreOffers.GetValueOrDefault(token));
    })];

    /// <summary>The state of the last purchase, new or resumed; null before the first one.</summary>
    public PrimaryStoreTransactionInfo? GetLastTransactionInfos() =>
        _last is { StoreTransaction: { } paid } ? _last with { Validation = _delivery.GetValidation(paid) } : _last;

    public async Task<OnlineAsyncResult<InventoryChange>> BuyProduct(string productId, IReadOnlyList<TeamId>? game = null, Action? onPaid = null)
    {
        if (!IsSwitchedOn)
        {
            Logger.WarningAll(LogCategory.PrimaryStore, "Tried to purchase the product {0} but feature switch is disabled", productId);
            return PurchaseFailure.Of(PlatformPrimaryStoreCode.StoreNotAvailable);
        }
        if (!online.Connection.HasInternetConnection)
            return PurchaseFailure.Of(PlatformPrimaryStoreCode.NoInternet);
        // A product without an offer can't be sold: its token couldn't be exchanged for goods.
        if (!IsAvailable || GetProducts().FirstOrDefault(known => known.PrimaryStorePack.Is(productId)) is not { Offer: { } offer } product)
        {
            Logger.ErrorAll(LogCategory.PrimaryStore, "Error, trying to purchase the product {0} but store not available", productId);
            return PurchaseFailure.Of(PlatformPrimaryStoreCode.StoreNotAvailable);
        }
        if (offer.OneTimePurchaseToken is { } taken && store.Tokens.Value.ContainsKey(taken))
            return PurchaseFailure.Of(PurchaseFailure.OnceOnly);
        if (HasInProgressTransaction)
        {
            Logger.ErrorAll(LogCategory.PrimaryStore, "Error, trying to purchase the product {0} while another transaction is in progress", productId);
            return PurchaseFailure.Of(PlatformPrimaryStoreCode.TransactionInProgress);
        }
        HasInProgressTransaction = true;
        try
        {
            return await Buy(product, await store.RememberGame(offer, game ?? []), onPaid);
        }
        finally
        {
            HasInProgressTransaction = false;
            Background.Observe(ResumeUnfinished());
        }
    }

    private async Task<OnlineAsyncResult<InventoryChange>> Buy(PrimaryStoreProduct product, GameChoice? choice, Action? onPaid)
    {
        (ResultState state, Transaction? payment) = await billing.PurchaseProduct(product.PrimaryStorePack.ProductId);
        _last = new PrimaryStoreTransactionInfo(Guid.NewGuid(), product.PrimaryStorePack.ProductId, state, state == ResultState.Success ? payment : null);
        if (state != ResultState.Success || payment is null)
        {
            // The player may still pay after a timeout, so the choice of the game is kept.
            if (state == ResultState.ServiceTimeout)
                _mayStillBePaid = true;
            else
                await store.ForgetGame(choice);
            if (state is not (ResultState.UserCanceled or ResultState.ItemAlreadyOwned))
                Logger.ErrorAll(LogCategory.PrimaryStore, "{0} could not be paid: {1}", product.PrimaryStorePack.ProductId, state);
            // Unless the player has cancelled, there may be a payment in spite of the failure.
            _hasUnfinished |= state != ResultState.UserCanceled;
            return state switch
            {
                ResultState.UserCanceled => PurchaseFailure.Of(PlatformPrimaryStoreCode.Cancelled),
                ResultState.ItemAlreadyOwned => PurchaseFailure.Of(PlatformPrimaryStoreCode.IncompleteTransactionInProgress),
                ResultState.NetworkError => PurchaseFailure.Of(PlatformPrimaryStoreCode.NoInternet),
                ResultState.ServiceTimeout => PurchaseFailure.Of(PlatformPrimaryStoreCode.NoAnswer, state),
                _ => PurchaseFailure.Of(PlatformPrimaryStoreCode.PrimaryFailure, state),
            };
        }
        _hasUnfinished = true;
        onPaid?.Invoke();
        _followed.Add(payment.OrderId);
        return await Deliver(payment, product, choice?.Game ?? []);
    }

    private Task<OnlineAsyncResult<InventoryChange>> Deliver(Transaction payment, PrimaryStoreProduct product, IReadOnlyList<TeamId> game) =>
        errands.Run(product.Offer is { } offer ? [offer.Id] : [], errand => _delivery.Deliver(errand, payment, product, game), name: payment.OrderId, outlastsTheGame: true);

    private async Task FetchProducts()
    {
        InitialisationState connected = await billing.Initialise();
        (ResultState state, IReadOnlyList<Product>? products) = connected == InitialisationState.Success ? await billing.QueryInventory() : default;
        if (state == ResultState.Success)
            _products = products ?? [];
        else
            Logger.ErrorAll(LogCategory.PrimaryStore, "There is nothing to buy with play money: {0}, {1}", connected, state);
    }

    private async Task FetchMapping()
    {
        OnlineAsyncResult<SecondaryStoreMappings> answer =
            await online.Send<SecondaryStoreMappings>(ZarnHttpRequest.Get($"{online.Urls.Resource("secondaryPrimaryMapping", 1)}"), _fetchMapping);
        _mappings = [.. answer.Result?.Mappings.Where(static one => one.PlatformType == ESecondaryStoreMappingPlatform.Google && one.TokenItemId != Guid.Empty) ?? []];
        PrimaryStoreMappingInitialized = true;
    }

    /// <summary>Delivers the goods of payments that an earlier run, or a failure in this one, left unfinished.</summary>
    private async Task ResumeUnfinished()
    {
        if (HasInProgressTransaction || !_hasUnfinished || !IsSwitchedOn || !store.DelayedOffersReady)
            return;
        HasInProgressTransaction = true;
        bool isAllDone = false;
        try
        {
            // The products couldn't be loaded at the start.
            if (!IsAvailable)
                await Task.WhenAll(FetchProducts(), FetchMapping());
            if (!IsAvailable)
                return;
            // Reset before the query, as payments from now on may be missing in its answer.
            _hasUnfinished = false;
            (ResultState state, IReadOnlyList<Transaction>? unfinished) = await billing.QueryPendingPurchases();
            isAllDone = state == ResultState.Success;
            if (!isAllDone && state != _lastQuery)
                Logger.WarningAll(LogCategory.PrimaryStore, "Failed to query pending purchase.");
            _lastQuery = state;
            foreach (Transaction payment in unfinished ?? [])
            {
                Logger.InfoAll(LogCategory.PrimaryStore, "Starting to reprocess pending transactions: {0}", payment);
                _last = new PrimaryStoreTransactionInfo(Guid.NewGuid(), payment.ProductId, ResultState.Success, payment);
                if (GetProducts().FirstOrDefault(known => known.PrimaryStorePack.Is(payment.ProductId)) is not { } product)
                {
                    // The product isn't sold any more: the league has handed it over itself, or it was never paid.
                    await billing.ConsumeProduct(payment);
                    continue;
                }
                OnlineAsyncResult<InventoryChange> delivered = await Deliver(payment, product, store.FindGame(product.TokenId));
                isAllDone &= delivered.IsSuccess;
                if (_followed.Add(payment.OrderId))
                    Background.Observe(TellFailure(product, delivered));
            }
            if (isAllDone && !_mayStillBePaid)
                await store.ForgetOpenedGames();
        }
        finally
        {
            _hasUnfinished |= !isAllDone;
            HasInProgressTransaction = false;
        }
    }

    /// <summary>
    /// Tells a player who comes back why the goods aren't there: they were promised to hear how it ended. Goods that arrive show themselves.
    /// </summary>
    private static async Task TellFailure(PrimaryStoreProduct product, OnlineAsyncResult<InventoryChange> delivered)
    {
        if (delivered.End is { } end)
            delivered = await end;
        if (delivered.Failed)
            new Toast(TextData.Literal(product.PrimaryStorePack.Title), PurchaseFailure.Explain(delivered.Error)) { Stays = true }.Show();
    }

    /// <summary>The payment may belong to a request that was given up, so pending ones are looked for again.</summary>
    private void OnPaid()
    {
        _hasUnfinished = true;
        Resume();
    }

    private void Resume() => Background.Observe(ResumeUnfinished());
}
