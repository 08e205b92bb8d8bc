namespace Zarn.SportsData.Live;

/// <summary>The time from a connect to its disconnect, over any number of connections.</summary>
internal sealed class MessagingSession(MessagingSettings settings, string token, TimeProvider time) : IAsyncDisposable
{
    private readonly CancellationTokenSource _end = new();
    private volatile TaskCompletionSource _hurry = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task _ending = Task.CompletedTask;

    public MessagingSettings Settings { get; } = settings;
    public string Token { get; set; } = token;

    /// <summary>The connection, while the league has let us in.</summary>
    public LeagueSocket? Socket { get; set; }
    public CancellationToken Ended => _end.Token;
    public bool IsOver => _end.IsCancellationRequested;

    // Not Cancel: that would run what waits for the end right here, inside the lock.
    public void End() => _ending = _end.CancelAsync();

    /// <summary>Ends the present pause, or makes the next one none.</summary>
    public void Hurry() => _hurry.TrySetResult();

    public async Task Wait(TimeSpan pause)
    {
        await Task.WhenAny(_hurry.Task, Task.Delay(pause, time, Ended)).ConfigureAwait(false);
        _hurry = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
    }

    public async ValueTask DisposeAsync()
    {
        await _ending.ConfigureAwait(false);
        _end.Dispose();
    }
}
