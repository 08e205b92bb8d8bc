namespace Zarn.League.Games;

/// <summary>Wakes the tasks that wait for something to change.</summary>
internal sealed class Bell
{
    private TaskCompletionSource _next = New();

    /// <summary>Ends when the bell rings next. Take it before looking for work, or a ring in between is missed.</summary>
    public Task Next => Volatile.Read(ref _next).Task;

    public void Ring() => Interlocked.Exchange(ref _next, New()).SetResult();

    /// <summary>Waiting tasks go on on another thread, not inside the call that rings.</summary>
    private static TaskCompletionSource New() => new(TaskCreationOptions.RunContinuationsAsynchronously);
}
