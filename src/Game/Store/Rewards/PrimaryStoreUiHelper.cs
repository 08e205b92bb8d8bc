using Zarn.Engine;
using Zarn.Online.Errors;
using Zarn.Store;
using Zarn.UI.Overlays;

namespace Zarn.Store.Rewards;

/// <summary>
/// Accompanies a purchase with real money: the player waits, what follows from it is done, and then its rewards are shown
/// together. Whatever goes wrong, the player gets the screen back.
/// </summary>
public sealed class PrimaryStoreUiHelper(RewardSequencerManager rewards)
{
    private CancellationTokenSource _leaving = new();

    /// <summary>Waits for the end of one transaction.</summary>
    /// <param name="followUp">What its success leads to, such as the offer that the money was paid for.</param>
    public void AddPendingPrimaryStorePurchase(IPrimaryStoreManager store, Guid transaction, Func<Task>? followUp = null) =>
        Background.Observe(Accompany(store, transaction, followUp));

    /// <summary>Gives up waiting for the player who leaves; what was paid is finished at the next start.</summary>
    internal void Shutdown()
    {
        _leaving.Cancel();
        _leaving.Dispose();
        _leaving = new CancellationTokenSource();
    }

    private async Task Accompany(IPrimaryStoreManager store, Guid transaction, Func<Task>? followUp)
    {
        TaskCompletionSource<bool> completed = new();
        using CancellationTokenRegistration leaving = _leaving.Token.Register(() => completed.TrySetCanceled());
        rewards.Pause();
        store.OnPurchaseCompleted += OnPurchaseCompleted;
        try
        {
            using (Waiting.Show())
            {
                if (await completed.Task && followUp is not null)
                    await followUp();
            }
        }
        finally
        {
            store.OnPurchaseCompleted -= OnPurchaseCompleted;
            rewards.Resume();
        }

        void OnPurchaseCompleted(Code? error, Guid id)
        {
            if (id == transaction)
                completed.TrySetResult(error is null);
        }
    }
}
