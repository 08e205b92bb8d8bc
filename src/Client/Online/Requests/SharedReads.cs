namespace Zarn.Online.Requests;

/// <summary>Lets equal reads share one request. It is given up only when all who wait for it have left.</summary>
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
            // Whoever comes after an answer wants a newer one, and after the last has left nobody may join what is given up.
            if ((shared.Outcome.IsCompleted || shared.Waiting == 1) && _running.GetValueOrDefault(question) == shared)
                _running.Remove(question);
            if (--shared.Waiting > 0)
                return;
        }
        shared.Abandon();
    }

    /// <summary>What makes two reads equal.</summary>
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
