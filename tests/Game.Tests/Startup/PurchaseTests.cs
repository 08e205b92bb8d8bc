/*
 * Checks what a pending store purchase leads to, with a fake store manager whose completion event
 * the test raises by hand. Buy registers the purchase together with a callback that counts its
 * calls in _followed. Finish raises the event and then runs the client for a moment, so that work
 * started by the event can go on. The assertions read the counter, the reward queue and whether
 * somebody still listens to the till, so Buy has to come before Finish.
 */
using Zarn.Online.Errors;
using Zarn.Store;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Startup;

public sealed class PurchaseTests : IDisposable
{
    private readonly ClientStage _client = new();
    private readonly Till _till = new();
    private readonly RewardSequencerManager _rewards = new() { DisplayReward = static _ => Task.CompletedTask };
    private readonly PrimaryStoreUiHelper _helper;
    private readonly Guid _transaction = Guid.NewGuid();
    private int _followed;

    public PurchaseTests() => _helper = new PrimaryStoreUiHelper(_rewards);

    [Fact]
    public void Only_the_success_of_its_own_transaction_has_consequences_and_then_the_rewards_are_shown()
    {
        Buy(() => Task.CompletedTask);
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 100));
        // A fresh Guid belongs to no pending purchase, so this success changes nothing: the
        // callback count stays 0 and the one reward keeps waiting.
        Finish(null, Guid.NewGuid());
        Assert.Equal((0, 1), (_followed, _rewards.Rewards.Count));

        Finish(null, _transaction);
        Assert.Equal((1, 0), (_followed, _rewards.Rewards.Count));
        Assert.False(_till.IsWatched);
    }

    [Theory]
    [InlineData("refused")]
    [InlineData("broken")]
    [InlineData("left")]
    public void However_it_ends_the_player_gets_the_screen_and_the_rewards_back(string end)
    {
        Buy(() => end == "broken" ? throw new InvalidOperationException("The offer is gone.") : Task.CompletedTask);
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 100));
        if (end == "left") _helper.Shutdown();
        else Finish(end == "refused" ? ServiceError.CreateZarnError(FeatureCode.PrimaryStore, FeaturePrimaryStoreCode.Generic) : null, _transaction);
        _client.Run(0.1);
        Assert.Empty(_rewards.Rewards);
        // Buy counts before it runs the offer, so the offer that throws still gives 1. A refused
        // purchase and a shutdown never reach the callback and give 0.
        Assert.Equal(end == "broken" ? 1 : 0, _followed);
        Assert.False(_till.IsWatched);
    }

    public void Dispose() => _client.Dispose();

    private void Buy(Func<Task> offer) => _helper.AddPendingPrimaryStorePurchase(_till, _transaction, () =>
    {
        _followed++;
        return offer();
    });

    private void Finish(Code? error, Guid transaction)
    {
        _till.Finish(error, transaction);
        _client.Run(0.1);
    }

    private sealed class Till : IPrimaryStoreManager
    {
        public event Action<Code?, Guid>? OnPurchaseCompleted;
        /// <summary>
        /// An event without handlers is null, so false means that the helper has unsubscribed.
        /// </summary>
        public bool IsWatched => OnPurchaseCompleted is not null;
        public void Finish(Code? error, Guid transaction) => OnPurchaseCompleted?.Invoke(error, transaction);
    }
}
