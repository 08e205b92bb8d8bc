using Zarn.Core.Json;
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.Online.Notifications;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;
using Zarn.Online.Tracking;
using Zarn.SportsData;
using Zarn.Store.Offers;

namespace Zarn.Store.Billing;

/// <summary>
/// Delivers paid goods: the league checks the payment and grants the product's token, the token is exchanged for the goods, and only then
/// the platform finishes the payment. After an interruption it starts over: the player's inventory tells which steps are done.
/// </summary>
internal sealed class PurchaseDelivery(OnlineSDK online, SecondaryStoreManager store, IMonetisationCore billing, PlayerNotificationService notices)
{
    private const int MostQuestions = 3;

    /// <summary>How long the player waits. The errand's own time limits don't cover the platform's check and the league's notice.</summary>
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

    /// <summary>The league's check of a payment, if this was the last payment to be checked.</summary>
    public ValidationAnswer? GetValidation(Transaction payment) => _validated is var (last, answer) && last == payment ? answer : null;

    /// <summary>Tries until the player has the goods, or it is certain that they never will.</summary>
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
            // The payment belongs to another player for good, so there is nothing to resume later.
            if (failure == PlatformPrimaryStoreCode.BoughtByAnotherProfile)
                await Finish(payment, product);
            return Fail(payment, failure);
        }
        InventoryChange gained = new();
        // If the token is gone, an earlier run has exchanged it and was interrupted afterwards.
        if (await IsStillToExchange(product))
        {
            // Our offers may be out of date.
            if (!store.PrimaryStoreOffers.ContainsKey(product.TokenId) && (await store.RequestOffersAsync()).Failed)
                return Fail(payment, PlatformPrimaryStoreCode.PurchaseFailed);
            if (!store.PrimaryStoreOffers.TryGetValue(product.TokenId, out StoreOffer? offer))
            {
                // The player has the token, and the store exchanges it as soon as there is an offer.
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
    /// Asks the league to grant the product's token. A notice tells that it has, now or earlier. An error notice doesn't name its product, so
    /// it counts only if it comes at every try and the token is missing.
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

    /// <summary>Whether the player still holds the product's token. True also if the inventory can't be read.</summary>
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
        if (_question is not var (product, answer) || JsonHelper.ParseJson<StoreSyncNotice>(content)?.PrimaryStore is not { } told)
            return;
        if (told.Errors.Count > 0 || told.HasGiven(product))
        {
            answer.TrySetResult(told);
        }
        else if (told.Transactions.Count == 0)
        {
            Logger.ErrorAll(LogCategory.PrimaryStore, "Transaction did not contains results, current transaction details {0}, additionnal details {1}",
                product, string.Concat(told.AdditionalDetails));
        }
    }
}
