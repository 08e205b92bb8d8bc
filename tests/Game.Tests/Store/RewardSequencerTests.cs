/*
 * Drives a RewardSequencerManager through a display callback that records each reward and returns
 * the task of _seen, so a test decides when a reward counts as shown. Completing, failing or
 * cancelling that source lets the sequencer go on. The tests cover the order and merging of
 * currencies, pausing, forced display and displays that fail.
 */
using Zarn.Store;
using Zarn.Store.Currencies;
using Zarn.Store.Rewards;

namespace Zarn.Game.Tests.Store;

public sealed class RewardSequencerTests
{
    private readonly RewardSequencerManager _rewards = new();
    private readonly List<IReward> _shown = [];
    /// <summary>
    /// The callback reads this field at each call, so a new source affects only rewards shown
    /// later. One already on display keeps waiting for the old source.
    /// </summary>
    private TaskCompletionSource _seen = new();

    public RewardSequencerTests() => _rewards.DisplayReward = reward =>
    {
        _shown.Add(reward);
        return _seen.Task;
    };

    [Fact]
    public void One_reward_is_shown_at_a_time_the_currencies_first()
    {
        Pack first = new("first"), second = new("second");
        _rewards.Add(first);
        _rewards.Add(second);
        _rewards.Add(new CurrencyReward(CurrencyType.HardCurrency, 3));
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 100));
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 20));
        _rewards.Add(new CurrencyReward(CurrencyType.HardCurrency, 0));
        Assert.Equal([first], _shown);
        Task finished = _rewards.WaitUntilFinishedDisplayingRewards();

        // Every later reward gets this same completed task, so the whole queue drains here. The
        // coins merge to 100 + 20 = 120, and the zero adds nothing to the 3.
        _seen.SetResult();

        Assert.Equal([first, new CurrencyReward(CurrencyType.MainCurrency, 120), new CurrencyReward(CurrencyType.HardCurrency, 3), second], _shown);
        Assert.True(finished.IsCompletedSuccessfully);
    }

    [Fact]
    public void Nothing_begins_during_a_pause_but_what_is_forced()
    {
        _seen.SetResult();
        Pack pack = new("pack");
        CurrencyReward coins = new(CurrencyType.MainCurrency, 5);
        _rewards.Pause();
        _rewards.Add(pack);
        _rewards.Add(coins);
        Assert.Empty(_shown);

        Assert.True(_rewards.ForceDisplayCurrencyRewards().IsCompletedSuccessfully);
        Assert.Equal([coins], _shown);

        _rewards.Resume();
        Assert.Equal([coins, pack], _shown);
    }

    [Fact]
    public void A_pack_that_lets_the_coins_in_it_be_shown_is_still_being_shown()
    {
        Pack pack = new("pack"), next = new("next");
        _rewards.Add(pack);
        // Kept to end the pack later, since the coins need a source that is already complete.
        TaskCompletionSource open = _seen;
        _seen = new TaskCompletionSource();
        _seen.SetResult();
        _rewards.Add(new CurrencyReward(CurrencyType.MainCurrency, 5));
        Assert.True(_rewards.ForceDisplayCurrencyRewards().IsCompletedSuccessfully);

        _rewards.Add(next);
        Assert.Equal(pack, _rewards.CurrentReward);
        open.SetResult();
        Assert.Equal([pack, new CurrencyReward(CurrencyType.MainCurrency, 5), next], _shown);
    }

    [Theory]
    [InlineData("broken")]
    [InlineData("taken from the screen")]
    public void A_reward_that_cannot_be_shown_keeps_none_of_the_others_back(string end)
    {
        RecordingLogger log = RecordingLogger.Start();
        _seen = new TaskCompletionSource();
        _rewards.Add(new Pack("first"));
        _rewards.Add(new Pack("second"));

        TaskCompletionSource first = _seen;
        // The second reward gets an open source, so it is still the current one when it is
        // checked.
        _seen = new TaskCompletionSource();
        if (end == "broken")
            first.SetException(new InvalidDataException(end));
        else
            first.SetCanceled();

        Assert.Equal("second", (_rewards.CurrentReward as Pack)?.Name);
        // SetCanceled carries no text, so in that case the wording must come from the code that
        // logs the cancelled display.
        Assert.Contains(end, log.Tail(), StringComparison.Ordinal);
    }

    private sealed record Pack(string Name) : IReward
    {
        public int Priority => 1;
    }
}
