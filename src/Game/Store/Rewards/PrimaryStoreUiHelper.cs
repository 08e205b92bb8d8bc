using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.Store.Billing;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Store.Rewards;

/// <summary>
/// How screens buy: the player waits, whatever came of it is shown together afterwards, and what went wrong is said in a sentence.
/// </summary>
/// <example><code>
/// if ((await _purchases.ApplyOffers(_store, new StoreOfferBuyRequest(pack))).IsSuccess)
///     Close();
/// </code></example>
public sealed class PrimaryStoreUiHelper(RewardSequencerManager rewards)
{
    /// <summary>Buys with real money. The player is asked by the platform first.</summary>
    /// <param name="store">Where.</param>
    /// <param name="productId">What.</param>
    /// <param name="game">The two clubs of the game that a box is for.</param>
    public Task<OnlineAsyncResult<InventoryChange>> BuyProduct(IPrimaryStoreManager store, string productId, IReadOnlyList<TeamId>? game = null) =>
        Accompany(wait => store.BuyProduct(productId, game, wait));

    /// <summary>Buys with coins and diamonds, claims.</summary>
    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(ISecondaryStoreManager store, params IReadOnlyList<StoreOfferBuyRequest> offers) => Accompany(wait =>
    {
        wait();
        return store.ApplyOffers(offers);
    });

    /// <summary>Recycles and levels up. What comes of it is seen right there, and not once more afterwards.</summary>
    public Task<OnlineAsyncResult<InventoryChange>> Craft(ISecondaryStoreManager store, params IReadOnlyList<StoreOfferBuyRequest> offers) => Accompany(async wait =>
    {
        wait();
        OnlineAsyncResult<InventoryChange> done = await store.ApplyOffers(offers);
        rewards.Forget(done.Result?.NewCurrencies ?? PlayerCurrencies.None);
        return done;
    });

    private async Task<OnlineAsyncResult<InventoryChange>> Accompany(Func<Action, Task<OnlineAsyncResult<InventoryChange>>> purchase)
    {
        Waiting? waiting = null;
        rewards.Pause();
        try
        {
            OnlineAsyncResult<InventoryChange> done = await purchase(() => waiting = Waiting.Show());
            if (done.Failed)
                Tell(done.Error);
            return done;
        }
        finally
        {
            waiting?.Dispose();
            rewards.Resume();
        }
    }

    /// <summary>Says how a purchase ended that brought nothing, or not yet.</summary>
    internal static void Tell(Code failure)
    {
        // Closing the window also closes the question whether to pay.
        if (Stage.Current.Quitting.IsCancellationRequested)
            return;
        if (PurchaseFailure.IsPlayersWish(failure))
            new Toast(PurchaseFailure.Explain(failure)).Show();
        else if (PurchaseFailure.IsOnItsWay(failure))
            new GenericModalPopup(Texts.Purchase_OnItsWay, PurchaseFailure.Explain(failure)).AddConfirmAction(Texts.Popup_Ok).Open();
        else if (!PurchaseFailure.IsLeaving(failure))
            ErrorPopup.Show(failure, message: PurchaseFailure.Explain(failure));
    }
}
