namespace Zarn.League.Games;

/// <summary>Wakes whoever waits for something to change.</summary>
internal sealed class Bell
{
    private TaskCompletionSource _next = New();

    /// <summary>Ends when the bell rings next. Ask for it before looking whether there is something to do.</summary>
    public Task Next => Volatile.Read(ref _next).Task;

    public void Ring() => Interlocked.Exchange(ref _next, New()).SetResult();

    /// <summary>Who waits goes on elsewhere, not in the middle of what rang.</summary>
    private static TaskCompletionSource New() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
