namespace Zarn.Online.Requests;

/// <summary>Sends writes of one name one after the other, in the order in which the player made them.</summary>
internal sealed class WriteOrder
{
    private readonly Lock _changing = new();
    private readonly Dictionary<string, Task<RequestOutcome>> _last = [];

    public async Task<RequestOutcome> Follow(string name, Func<Task<RequestOutcome>> send, CancellationToken cancellationToken)
    {
        Task<RequestOutcome>? mine = null;
        lock (_changing)
        {
            Task<RequestOutcome>? earlier = _last.GetValueOrDefault(name);
            _last[name] = mine = Task.Run(async () =>
            {
                if (earlier is not null)
                    await earlier.ConfigureAwait(false);
                try
                {
                    return await send().ConfigureAwait(false);
                }
                finally
                {
                    Forget(name, () => mine);
                }
            });
        }
        try
        {
            return await mine.WaitAsync(cancellationToken).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (cancellationToken.IsCancellationRequested)
        {
            return new RequestOutcome(RequestEnd.Cancelled);
        }
    }

    private void Forget(string name, Func<Task<RequestOutcome>?> write)
    {
        // Under the lock the write has its task, however fast it was.
        lock (_changing)
        {
            if (_last.GetValueOrDefault(name) == write())
                _last.Remove(name);
        }
    }
}
