/*
 * Checks how a pending purchase holds other rewards back, what releases them, and how failures are
 * worded. The constructor leaves one purchase open at a fake till and queues a coin reward behind
 * it. Each test then settles the till's answer, runs the client so that the waiting code
 * continues, and reads which rewards were shown.
 */
using Zarn.Online;
using Zarn.Online.Errors;
using Zarn.SportsData;
using Zarn.Store;
using Zarn.Store.Billing;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Store;

/// <summary>What the player sees after a purchase, for every possible result.</summary>
public sealed class PurchaseOutcomeTests : IDisposable
{
    private static readonly CurrencyReward _coins = new(CurrencyType.MainCurrency, 100);

    private readonly ClientStage _client = new();
    private readonly Till _till = new();
    private readonly List<IReward> _shown = [];
    private readonly RewardSequencerManager _rewards;
    private readonly Task<OnlineAsyncResult<InventoryChange>> _bought;

    public PurchaseOutcomeTests()
    {
        _rewards = new RewardSequencerManager { DisplayReward = Show };
        // The purchase has to start before the coins are added. A sequencer with nothing to wait
        // for shows a reward at once, and the first test would find the coins in _shown too early.
        _bought = new PrimaryStoreUiHelper(_rewards).BuyProduct(_till, "diamonds");
        _rewards.Add(_coins);
    }

    [Fact]
    public void Rewards_wait_until_all_of_them_are_there()
    {
        _client.Run(1);
        Assert.Empty(_shown);
        Finish(new InventoryChange());
        Assert.True(_bought.IsCompletedSuccessfully);
        Assert.Equal([_coins], _shown);
    }

    [Fact]
    public void A_purchase_that_throws_does_not_hold_back_other_rewards()
    {
        _till.Answer.SetException(new InvalidOperationException("The till is broken."));
        _client.Run(0.1);
        Assert.True(_bought.IsFaulted);
        Assert.Equal([_coins], _shown);
    }

    /// <summary>Different results must not share a sentence.</summary>
    [Fact]
    public void Each_outcome_has_a_sentence_of_its_own()
    {
        PlatformPrimaryStoreCode[] outcomes =
        [
            PlatformPrimaryStoreCode.Cancelled, PlatformPrimaryStoreCode.PrimaryFailure, PlatformPrimaryStoreCode.NoInternet,
            PlatformPrimaryStoreCode.BoughtByAnotherProfile, PlatformPrimaryStoreCode.TransactionInProgress, PlatformPrimaryStoreCode.SyncError,
        ];
        Assert.Distinct(outcomes.Select(outcome => PurchaseFailure.Explain(PurchaseFailure.Of(outcome))));
        // The purchase begun in the constructor is still open here, so this also checks that a
        // cancelled one releases the coins.
        Finish(PurchaseFailure.Of(PlatformPrimaryStoreCode.Cancelled));
        Assert.Equal([_coins], _shown);
    }

    public void Dispose() => _client.Dispose();

    /// <summary>
    /// Works once per test, because SetResult throws on a source that is already settled.
    /// </summary>
    private void Finish(OnlineAsyncResult<InventoryChange> answer)
    {
        _till.Answer.SetResult(answer);
        _client.Run(0.1);
    }

    private Task Show(IReward reward)
    {
        _shown.Add(reward);
        return Task.CompletedTask;
    }

    private sealed class Till : IPrimaryStoreManager
    {
        public TaskCompletionSource<OnlineAsyncResult<InventoryChange>> Answer { get; } = new();

        public bool IsAvailable => true;

        public IReadOnlyList<PrimaryStoreProduct> GetProducts() => [];

        public Task<OnlineAsyncResult<InventoryChange>> BuyProduct(string productId, IReadOnlyList<TeamId>? game = null, Action? onPaid = null)
        {
            // Reports the payment at once while the answer stays open, which gives the tests the
            // time between paying and delivery.
            onPaid?.Invoke();
            return Answer.Task;
        }
    }
}
