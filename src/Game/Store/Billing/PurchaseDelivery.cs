using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Json;
using Zarn.Online.Notifications;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.Store.Offers;

namespace Zarn.Store.Billing;

/// <summary>
/// Brings what was paid for: the league checks the payment and hands over the product's token, the token is exchanged for the goods, and
/// only then the platform may forget the payment. Cut off anywhere, it can begin anew: what the player holds tells how far it came.
/// </summary>
internal sealed class PurchaseDelivery(OnlineSDK online, SecondaryStoreManager store, IMonetisationCore billing, PlayerNotificationService notices)
{
    private const int MostQuestions = 3;

    /// <summary>So long the player waits. Not all of it is up to the errand's own requests: there is the platform's word, and the notice of the goods.</summary>
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(10);

    private static readonly TimeSpan _longestSync = TimeSpan.FromSeconds(30);

    private static readonly OnlineCall _sync = new(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.BuyProduct, LogCategory.PrimaryStore);

    private static readonly GrowingPause _pauses = new(TimeSpan.FromSeconds(2), TimeSpan.FromMinutes(1));
    private static readonly GrowingPause _validationPauses = new(TimeSpan.FromSeconds(1), TimeSpan.FromMinutes(1));

    private readonly CancellationTokenSource _leaving = new();
    private (string ProductId, TaskCompletionSource<StoreSync> Answer)? _question;
    private (Transaction Payment, ValidationAnswer Answer)? _validated;

    public void Init()
    {
        notices.AddListener(NotificationSource.PlayerInventory, StoreSync.Update, OnSynced);
        notices.AddListener(NotificationSource.PlayerInventory, StoreSync.Error, OnSynced);
    }

    public void Shutdown()
    {
        _leaving.Cancel();
        notices.RemoveListener(NotificationSource.PlayerInventory, StoreSync.Update, OnSynced);
        notices.RemoveListener(NotificationSource.PlayerInventory, StoreSync.Error, OnSynced);
    }

    /// <summary>What the league thinks of a payment, if it is the last that it was asked about.</summary>
    public ValidationAnswer? GetValidation(Transaction payment) => _validated is var (last, answer) && last == payment ? answer : null;

    /// <summary>Tries until the player has it, or never will.</summary>
    public async Task<OnlineAsyncResult<InventoryChange>> Deliver(Errand errand, Transaction payment, PrimaryStoreProduct product, IReadOnlyList<TeamId> game)
    {
        Task<OnlineAsyncResult<InventoryChange>> delivery = KeepTrying(errand, payment, product, game);
        if (await Task.WhenAny(delivery, Task.Delay(_patience, Time.Provider, _leaving.Token)) != delivery)
            errand.TakeLonger(PurchaseFailure.Of(PlatformPrimaryStoreCode.PurchaseFailed));
        return await delivery;
    }

    private Task<OnlineAsyncResult<InventoryChange>> KeepTrying(Errand errand, Transaction payment, PrimaryStoreProduct product, IReadOnlyList<TeamId> game) => _pauses.Repeat(
        () => TryToDeliver(errand, payment, product, game),
        delivered =>
        {
            if (delivered.IsSuccess || !PurchaseFailure.IsOnItsWay(delivered.Error) || delivered.Error == PurchaseFailure.Of(PlatformPrimaryStoreCode.ProductNoOfferLinked))
                return true;
            errand.TakeLonger(delivered.Error);
            return false;
        },
        _leaving.Token);

    private async Task<OnlineAsyncResult<InventoryChange>> TryToDeliver(Errand errand, Transaction payment, PrimaryStoreProduct product, IReadOnlyList<TeamId> game)
    {
        ValidationAnswer valid = await Validate(payment);
        if (valid.State != ValidationState.Valid)
            return Fail(payment, valid.IsUnknown ? PlatformPrimaryStoreCode.NotPaid : PlatformPrimaryStoreCode.ValidationFailed);
        if (await Synchronise(errand, payment, product, valid.VelmoraTransactionId) is { } failure)
        {
            // It will never be this player's, so there is nothing to come back to.
            if (failure == PlatformPrimaryStoreCode.BoughtByAnotherProfile)
                await Finish(payment, product);
            return Fail(payment, failure);
        }
        InventoryChange gained = new();
        // Without the token it was exchanged before, by a run that was cut off afterwards.
        if (await IsStillToExchange(product))
        {
            // Offers change while one waits, and perhaps ours are merely old.
            if (!store.PrimaryStoreOffers.ContainsKey(product.TokenId) && (await store.RequestOffersAsync()).Failed)
                return Fail(payment, PlatformPrimaryStoreCode.PurchaseFailed);
            if (!store.PrimaryStoreOffers.TryGetValue(product.TokenId, out StoreOffer? offer))
            {
                // The token is the player's, and the store opens it as soon as there is an offer.
                await Finish(payment, product);
                return Fail(payment, PlatformPrimaryStoreCode.ProductNoOfferLinked);
            }
            OnlineAsyncResult<InventoryChange> exchanged = await store.ApplyOffers(errand, [new StoreOfferBuyRequest(offer) { Game = game }]);
            if (exchanged.Failed && await IsStillToExchange(product))
                return Fail(payment, PlatformPrimaryStoreCode.PurchaseFailed, exchanged.Error);
            gained = exchanged.Result ?? gained;
        }
        if (await Finish(payment, product))
        {
            TrackingEvents.OnInAppPurchase(payment.OrderId, valid.VelmoraTransactionId, payment.ProductId,
                product.PrimaryStorePack.PriceCurrencyCode, product.PrimaryStorePack.PriceDecimal, "NULL");
        }
        return gained;
    }

    private static OnlineAsyncResult<InventoryChange> Fail(Transaction payment, PlatformPrimaryStoreCode reason, Code? cause = null)
    {
        Logger.ErrorAll(LogCategory.PrimaryStore, "What was paid for isn't there yet ({0}): {1} {2}", payment, reason, cause);
        return PurchaseFailure.Of(reason);
    }

    private Task<ValidationAnswer> Validate(Transaction payment) => _validationPauses.Repeat(
        async () =>
        {
            ValidationAnswer answer = await billing.ValidatePurchase(payment);
            _validated = (payment, answer);
            return answer;
        },
        static answer => answer.State != ValidationState.Pending, _leaving.Token);

    /// <summary>
    /// Lets the league hand over the product's token. It says by a notice that it has, or had before. A notice of an error doesn't say what it
    /// is about, so it counts only when it comes each time, and the token isn't there.
    /// </summary>
    private async Task<PlatformPrimaryStoreCode?> Synchronise(Errand errand, Transaction payment, PrimaryStoreProduct product, string transactionId)
    {
        PlatformPrimaryStoreCode? failure = null;
        for (int i = 0; i < MostQuestions; i++)
        {
            TaskCompletionSource<StoreSync> answer = new();
            _question = (payment.ProductId, answer);
            if ((await errand.Send(online.Services.PrimaryStore.RequestStoreSyncFromTransaction([transactionId]), _sync)).Failed)
                return PlatformPrimaryStoreCode.SynchRequestFailed;
            try
            {
                failure = Understand(await answer.Task.WaitAsync(_longestSync, Time.Provider, _leaving.Token), payment);
            }
            catch (TimeoutException)
            {
                Logger.WarningAll(LogCategory.PrimaryStore, "No word about {0}; asking again", payment);
                failure = PlatformPrimaryStoreCode.SyncEmpty;
            }
            if (failure is null || await IsStillToExchange(product))
                return null;
        }
        return failure;
    }

    private static PlatformPrimaryStoreCode? Understand(StoreSync answer, Transaction payment)
    {
        foreach (SyncError error in answer.Errors)
            Logger.ErrorAll(LogCategory.PrimaryStore, "Got an error from sync of {0}: {1} {2}", payment, error.Code, error.ErrorMessage);
        return answer.Errors.Count == 0 ? null
            : answer.Errors.Any(error => error.Code == SyncError.SomebodyElses) ? PlatformPrimaryStoreCode.BoughtByAnotherProfile
            : PlatformPrimaryStoreCode.SyncError;
    }

    /// <summary>Whether the player still holds the product's token. As long as nobody knows, they may.</summary>
    private async Task<bool> IsStillToExchange(PrimaryStoreProduct product) =>
        (await store.RequestInventoryAsync(_leaving.Token)).Failed || ((ISecondaryStoreManager)store).GetTokenDetails(product.TokenId) is not null;

    private async Task<bool> Finish(Transaction payment, PrimaryStoreProduct product)
    {
        ResultState state = product.PrimaryStorePack.IsDurable ? await billing.FinishPendingTransaction(payment) : await billing.ConsumeProduct(payment);
        if (state != ResultState.Success)
            Logger.ErrorAll(LogCategory.PrimaryStore, "The platform keeps {0} open: {1}", payment, state);
        return state == ResultState.Success;
    }

    private void OnSynced(string type, string content)
    {
        if (_question is var (product, answer) && JsonHelper.ParseJson<StoreSyncNotice>(content)?.PrimaryStore is { } told && (told.Errors.Count > 0 || told.HasGiven(product)))
            answer.TrySetResult(told);
    }
}
