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
    /// <summary>Buys with play money. The player is asked by the platform first.</summary>
    /// <param name="store">Where.</param>
    /// <param name="productId">What.</param>
    /// <param name="game">The two teams of the game that a box is for.</param>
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
    }, offers.Count);

    private async Task<OnlineAsyncResult<InventoryChange>> Accompany(Func<Action, Task<OnlineAsyncResult<InventoryChange>>> purchase, int cards = 0)
    {
        Waiting? waiting = null;
        rewards.Pause();
        try
        {
            OnlineAsyncResult<InventoryChange> done = await purchase(() => waiting = Waiting.Show());
            Background.Observe(Tell(done, cards));
            return done;
        }
        finally
        {
            waiting?.Dispose();
            rewards.Resume();
        }
    }

    /// <summary>Says what the player can't see of a purchase: that it came to nothing, or that some of it is still to come.</summary>
    /// <param name="purchase">How it went.</param>
    /// <param name="cards">How many cards were to be recycled.</param>
    internal static async Task Tell(OnlineAsyncResult<InventoryChange> purchase, int cards = 0)
    {
        if (purchase.End is { } end)
            purchase = await OnItsWay.Show(end, PurchaseFailure.IsOnItsWay(purchase.Error!) ? PurchaseFailure.Explain(purchase.Error!) : default);
        // Closing the window also closes the question whether to pay.
        if (Stage.Current.Quitting.IsCancellationRequested)
            return;
        if (purchase is { IsSuccess: true, Result.HasClosedPacks: true })
            new Toast(Texts.OnItsWay, Texts.Claim_PacksLater).Show();
        else if (purchase.Result is { OffersApplied: > 0 and var recycled } && recycled < cards)
            ErrorPopup.Show(purchase.Error!, message: Texts.Recycle_SomeLeft(cards - recycled));
        else if (purchase.Failed)
            Tell(purchase.Error);
    }

    /// <summary>Says why nothing was bought.</summary>
    internal static void Tell(Code failure)
    {
        if (PurchaseFailure.IsPlayersWish(failure))
            new Toast(PurchaseFailure.Explain(failure)).Show();
        else if (PurchaseFailure.IsOnItsWay(failure))
            new GenericModalPopup(Texts.OnItsWay, PurchaseFailure.Explain(failure)).AddConfirmAction(Texts.Popup_Ok).Open();
        else
            ErrorPopup.Show(failure, message: PurchaseFailure.Explain(failure));
    }
}
