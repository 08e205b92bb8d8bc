namespace Zarn.Online.Requests;

/// <summary>Sends writes with the same name one after another, in the order in which they were made.</summary>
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
        // The lock makes sure that the variable has been set, even when the write was very fast.
        lock (_changing)
        {
            if (_last.GetValueOrDefault(name) == write())
                _last.Remove(name);
        }
    }
}
