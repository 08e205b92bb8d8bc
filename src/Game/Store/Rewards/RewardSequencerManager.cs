using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Store.Rewards;

/// <summary>Shows the player's rewards one at a time, the currencies first. Whoever has something else to show first pauses it.</summary>
public sealed class RewardSequencerManager
{
    private readonly List<IReward> _waiting = [];
    private bool _isPaused;

    /// <summary>Raised when all that was queued has been shown.</summary>
    public event Action? OnDisplayRewardsFinished;

    /// <summary>Shows one reward and ends when the player is done with it. The screens of the rewards set it.</summary>
    public Func<IReward, Task>? DisplayReward { get; set; }

    /// <summary>What waits for its turn, in the order in which it came.</summary>
    public IReadOnlyList<IReward> Rewards => _waiting;

    /// <summary>What is being shown.</summary>
    public IReward? CurrentReward { get; private set; }

    /// <summary>Queues a reward. An amount joins what waits of the same currency; nothing at all is no reward.</summary>
    public void Add(IReward reward)
    {
        if (reward is not CurrencyReward gained)
            _waiting.Add(reward);
        else if (gained.Quantity > 0)
            Add(gained);
        TryStartProcessingRewards();
    }

    /// <summary>Keeps what comes from being shown. What is being shown, and all that was queued behind it, goes on.</summary>
    public void Pause() => _isPaused = true;

    public void Resume()
    {
        _isPaused = false;
        TryStartProcessingRewards();
    }

    /// <summary>Begins to show what waits. False when something is shown already, or nothing may be.</summary>
    public bool TryStartProcessingRewards()
    {
        if (CurrentReward is not null || _isPaused)
            return false;
        Background.Observe(ShowAll());
        return true;
    }

    /// <summary>Shows the waiting currencies now, paused or not. A pack that is being shown may ask for that; it stays the current one.</summary>
    public async Task ForceDisplayCurrencyRewards()
    {
        while (TakeNext(static reward => reward is CurrencyReward) is { } next)
            await Show(next);
        Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>Ends when nothing waits any more.</summary>
    public Task WaitUntilFinishedDisplayingRewards()
    {
        if (_waiting.Count == 0)
            return Task.CompletedTask;
        TaskCompletionSource finished = new();
        OnDisplayRewardsFinished += Finish;
        return finished.Task;

        void Finish()
        {
            OnDisplayRewardsFinished -= Finish;
            finished.SetResult();
        }
    }

    /// <summary>Forgets what the player who leaves hasn't seen; it is theirs all the same.</summary>
    internal void Shutdown()
    {
        _waiting.Clear();
        CurrentReward = null;
        _isPaused = false;
        Guard.Raise(OnDisplayRewardsFinished);
        OnDisplayRewardsFinished = null;
    }

    private void Add(CurrencyReward gained)
    {
        int same = _waiting.FindIndex(other => other is CurrencyReward waiting && waiting.CurrencyType == gained.CurrencyType);
        if (same < 0)
            _waiting.Add(gained);
        else
            _waiting[same] = gained with { Quantity = gained.Quantity + ((CurrencyReward)_waiting[same]).Quantity };
    }

    private async Task ShowAll()
    {
        while (TakeNext(static _ => true) is { } next)
        {
            CurrentReward = next;
            await Show(next);
            if (!ReferenceEquals(CurrentReward, next))
                return; // The player has left meanwhile.
            CurrentReward = null;
        }
        Guard.Raise(OnDisplayRewardsFinished);
    }

    /// <summary>However it ends, the others are still to be seen.</summary>
    private async Task Show(IReward reward)
    {
        try
        {
            if (DisplayReward is { } display)
                await display(reward);
        }
        catch (OperationCanceledException)
        {
            Logger.InfoLocal(LogCategory.Core, "{0} was taken from the screen", reward);
        }
        catch (Exception error)
        {
            Logger.ErrorAll(LogCategory.Core, "{0} can't be shown: {1}", reward, error);
        }
    }

    private IReward? TakeNext(Func<IReward, bool> isWanted)
    {
        IReward? next = _waiting.Where(isWanted).MinBy(reward => reward.Priority);
        if (next is not null)
            _waiting.Remove(next);
        return next;
    }
}
