namespace Zarn.Store.Rewards;

/// <summary>A page that shows something gained. When there is more to see, it stays until the next one covers it, so that nothing flashes up between the two.</summary>
public abstract class RewardPage : Page
{
    private readonly TaskCompletionSource _seen = new(TaskCreationOptions.RunContinuationsAsynchronously);

    public sealed override bool IsScene => true;

    /// <summary>Whether somebody shows the next one as soon as this one was seen.</summary>
    internal Func<bool>? HasNext { get; set; }

    /// <summary>Ends when the player is done with it, but it stays for the next.</summary>
    internal Task Seen => _seen.Task;

    protected override Task<bool> MayClose()
    {
        bool stays = !_seen.Task.IsCompleted && HasNext?.Invoke() == true;
        if (stays)
            _seen.SetResult();
        return Task.FromResult(!stays);
    }
}
