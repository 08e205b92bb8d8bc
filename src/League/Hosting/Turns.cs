namespace Zarn.League.Hosting;

/// <summary>Lets each do one thing after the other, so that who wants much at once waits for himself and not everybody for him.</summary>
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
