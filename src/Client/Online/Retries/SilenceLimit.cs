namespace Zarn.Online.Retries;

/// <summary>Ends a wait once nothing has come for so long. Whoever hears something says so, and the time begins anew.</summary>
internal sealed class SilenceLimit : IDisposable
{
    private readonly TimeSpan _longest;
    private readonly CancellationTokenSource _silent, _either;

    /// <param name="longest">How long, by the clock on the wall: answers take real time, also where a test moves the game's clock by hand.</param>
    /// <param name="cancellationToken">Ends the wait as well.</param>
    public SilenceLimit(TimeSpan longest, CancellationToken cancellationToken)
    {
        _longest = longest;
        _silent = new CancellationTokenSource(longest);
        _either = CancellationTokenSource.CreateLinkedTokenSource(_silent.Token, cancellationToken);
    }

    /// <summary>What waits takes this.</summary>
    public CancellationToken Token => _either.Token;

    /// <summary>Whether nothing has come for too long.</summary>
    public bool IsReached => _silent.IsCancellationRequested;

    /// <summary>Something has come.</summary>
    public void Renew() => _silent.CancelAfter(_longest);

    public void Dispose()
    {
        _either.Dispose();
        _silent.Dispose();
    }
}
