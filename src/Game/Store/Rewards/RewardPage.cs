namespace Zarn.Store.Rewards;

/// <summary>
/// A page that shows a gain. If another one follows, it stays until that covers it, so that the screen below doesn't flash up in between.
/// </summary>
public abstract class RewardPage : Page
{
    private readonly TaskCompletionSource _seen = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public sealed override bool IsScene => true;

    /// <summary>Whether another page of rewards follows at once.</summary>
    internal Func<bool>? HasNext { get; set; }

    /// <summary>Completes when the player leaves the page, though it stays in sight until the next one covers it.</summary>
    internal Task Seen => _seen.Task;

    protected override Task<bool> MayClose()
    {
        bool stays = !_seen.Task.IsCompleted && HasNext?.Invoke() == true;
        if (stays)
            _seen.SetResult();
        return Task.FromResult(!stays);
    }
}
