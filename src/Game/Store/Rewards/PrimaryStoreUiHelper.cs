using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.Store.Billing;
using Zarn.Store.Currencies;
using Zarn.Store.Offers;
using Zarn.UI.Overlays;

namespace Zarn.Store.Rewards;

/// <summary>
/// Runs the purchases of the screens: it shows that the player has to wait, then all gains together, or a sentence about a failure.
/// </summary>
/// <example><code>
/// if ((await _purchases.ApplyOffers(_store, new StoreOfferBuyRequest(pack))).IsSuccess)
///     Close();
/// </code></example>
public sealed class PrimaryStoreUiHelper(RewardSequencerManager rewards)
{
    /// <summary>Buys with play money. The platform asks the player first.</summary>
    /// <param name="store">The store that sells the product.</param>
    /// <param name="productId">The product.</param>
    /// <param name="game">The two teams of the game that a box is for.</param>
    public Task<OnlineAsyncResult<InventoryChange>> BuyProduct(IPrimaryStoreManager store, string productId, IReadOnlyList<TeamId>? game = null) =>
        Accompany(wait => store.BuyProduct(productId, game, wait));

    /// <summary>Buys with coins or diamonds, or claims a reward.</summary>
    public Task<OnlineAsyncResult<InventoryChange>> ApplyOffers(ISecondaryStoreManager store, params IReadOnlyList<StoreOfferBuyRequest> offers) => Accompany(wait =>
    {
        wait();
        return store.ApplyOffers(offers);
    });

    /// <summary>Recycles cards or levels them up. The screen shows the gains itself, so they aren't shown again.</summary>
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

    /// <summary>Tells the player that a purchase has failed, or that a part of it comes later.</summary>
    /// <param name="purchase">The result of the purchase.</param>
    /// <param name="cards">The number of cards that were to be recycled.</param>
    internal static async Task Tell(OnlineAsyncResult<InventoryChange> purchase, int cards = 0)
    {
        if (purchase.End is { } end)
            purchase = await OnItsWay.Show(end, PurchaseFailure.IsOnItsWay(purchase.Error!) ? PurchaseFailure.Explain(purchase.Error!) : default);
        // The question whether to pay is also cancelled when the window is closed.
        if (Stage.Current.Quitting.IsCancellationRequested)
            return;
        if (purchase is { IsSuccess: true, Result.HasClosedPacks: true })
            new Toast(Texts.OnItsWay, Texts.Claim_PacksLater).Show();
        else if (purchase.Result is { OffersApplied: > 0 and var recycled } && recycled < cards)
            ErrorPopup.Show(purchase.Error!, message: Texts.Recycle_SomeLeft(cards - recycled));
        else if (purchase.Failed)
            Tell(purchase.Error);
    }

    /// <summary>Tells why a purchase has failed.</summary>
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
