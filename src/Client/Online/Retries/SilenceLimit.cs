namespace Zarn.Online.Retries;

/// <summary>A time limit that starts again whenever something arrives.</summary>
internal sealed class SilenceLimit : IDisposable
{
    private readonly TimeSpan _longest;
    private readonly CancellationTokenSource _silent, _either;

    /// <param name="longest">The limit, in real time: answers take real time, even when a test moves the game's clock by hand.</param>
    /// <param name="cancellationToken">Cancels the wait too.</param>
    public SilenceLimit(TimeSpan longest, CancellationToken cancellationToken)
    {
        _longest = longest;
        _silent = new CancellationTokenSource(longest);
        _either = CancellationTokenSource.CreateLinkedTokenSource(_silent.Token, cancellationToken);
    }

    /// <summary>Cancelled when the limit is reached, or from outside.</summary>
    public CancellationToken Token => _either.Token;

    /// <summary>Whether the limit has been reached.</summary>
    public bool IsReached => _silent.IsCancellationRequested;

    /// <summary>Starts the time again, because something has arrived.</summary>
    public void Renew() => _silent.CancelAfter(_longest);

    public void Dispose()
    {
        _either.Dispose();
        _silent.Dispose();
    }
}
