namespace Zarn.Online.Requests;

/// <summary>Lets equal reads that run at the same time share one request. It is cancelled only when nobody is waiting for it any more.</summary>
internal sealed class SharedReads
{
    private readonly Lock _changing = new();
    private readonly Dictionary<Question, SharedRead> _running = [];

    public async Task<RequestOutcome> Join(Question question, Func<CancellationToken, Task<RequestOutcome>> start, CancellationToken cancellationToken)
    {
        SharedRead? shared;
        lock (_changing)
        {
            if (!_running.TryGetValue(question, out shared))
                _running[question] = shared = new SharedRead(start);
            shared.Waiting++;
        }
        try
        {
            return await shared.Outcome.WaitAsync(cancellationToken).ConfigureAwait(false);
        }
        catch (OperationCanceledException) when (cancellationToken.IsCancellationRequested)
        {
            return new RequestOutcome(RequestEnd.Cancelled);
        }
        finally
        {
            Leave(question, shared);
        }
    }

    private void Leave(Question question, SharedRead shared)
    {
        lock (_changing)
        {
            // Later reads must not join this one: they want a newer answer than one that is there already, and a read without anybody
            // waiting is about to be cancelled.
            if ((shared.Outcome.IsCompleted || shared.Waiting == 1) && _running.GetValueOrDefault(question) == shared)
                _running.Remove(question);
            if (--shared.Waiting > 0)
                return;
        }
        shared.Abandon();
    }

    /// <summary>Reads are equal when all of this is equal.</summary>
    public readonly record struct Question(string Key, Guid Player, string Url, string? Body, (int Changes, int Generation) Since);

    private sealed class SharedRead
    {
        private readonly CancellationTokenSource _abandoned = new();

        public SharedRead(Func<CancellationToken, Task<RequestOutcome>> start) =>
            Outcome = Task.Run(() => start(_abandoned.Token));

        public Task<RequestOutcome> Outcome { get; }

        public int Waiting { get; set; }

        public void Abandon() => _abandoned.Cancel();
    }
}
