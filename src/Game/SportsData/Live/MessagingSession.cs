namespace Zarn.SportsData.Live;

/// <summary>The time from a connect to its disconnect, over any number of connections.</summary>
internal sealed class MessagingSession(MessagingSettings settings, string token) : IAsyncDisposable
{
    private readonly CancellationTokenSource _end = new();
    private readonly SemaphoreSlim _hurry = new(0);
    private Task _ending = Task.CompletedTask;

    public MessagingSettings Settings { get; } = settings;
    public string Token { get; set; } = token;

    /// <summary>The connection, while the league has let us in.</summary>
    public LeagueSocket? Socket { get; set; }
    public CancellationToken Ended => _end.Token;
    public bool IsOver => _end.IsCancellationRequested;

    // Not Cancel: that would run what waits for the end right here, inside the lock.
    public void End() => _ending = _end.CancelAsync();

    public void Hurry() => _hurry.Release();

    public async Task Wait(TimeSpan pause)
    {
        await ((Task)_hurry.WaitAsync(pause, Ended)).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        while (_hurry.Wait(0))
        {
            // However many hurried us, it was for this one try.
        }
    }

    public async ValueTask DisposeAsync()
    {
        await _ending.ConfigureAwait(false);
        _end.Dispose();
        _hurry.Dispose();
    }
}
