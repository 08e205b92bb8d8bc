namespace Zarn.League.Hosting;

/// <summary>
/// Runs each caller's work one piece after the other, so that a caller with many requests waits in his own queue and not everybody
/// behind him.
/// </summary>
internal sealed class Turns
{
    private readonly Lock _queueing = new();
    private readonly Dictionary<string, Task> _last = [];

    public async Task<T> Take<T>(string who, Func<Task<T>> work)
    {
        var done = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        Task? before;
        lock (_queueing)
        {
            _last.TryGetValue(who, out before);
            _last[who] = done.Task;
        }
        try
        {
            if (before is not null)
                await before;
            return await work();
        }
        finally
        {
            lock (_queueing)
            {
                if (_last[who] == done.Task)
                    _last.Remove(who);
            }
            done.SetResult();
        }
    }
}
