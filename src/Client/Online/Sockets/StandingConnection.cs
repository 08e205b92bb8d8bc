using System.Net.WebSockets;
using Zarn.Engine;

namespace Zarn.Online.Sockets;

/// <summary>
/// A connection to the league that comes back after every loss, until it is ended. What is said on it is up to who derives from this; all
/// that is overridden is called beside the frames, one thing at a time.
/// </summary>
public abstract class StandingConnection(TimeProvider time)
{
    private readonly CancellationTokenSource _end = new();
    private volatile TaskCompletionSource _hurry = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task _ending = Task.CompletedTask;
    private volatile bool _isOfUse;

    public bool IsOver => _end.IsCancellationRequested;

    public void Begin() => Background.Observe(Task.Run(StayConnected));

    // Not Cancel: that would run what waits for the end right here, inside whatever lock the caller holds.
    public void End()
    {
        if (!IsOver)
            _ending = _end.CancelAsync();
    }

    /// <summary>Ends the present pause, or makes the next one none.</summary>
    public void Hurry() => _hurry.TrySetResult();

    /// <summary>Says that the connection works. As long as none does, the pauses between them grow.</summary>
    protected void Praise() => _isOfUse = true;

    /// <summary>Where it leads; asked before every try.</summary>
    protected abstract SocketSettings GetSettings();

    /// <summary>A new connection is about to open. What is sent on it now is said first.</summary>
    protected virtual void OnOpening(LeagueSocket socket)
    {
    }

    /// <summary>The league has said something. The frame is gone afterwards.</summary>
    protected abstract void Hear(LeagueSocket socket, ReadOnlyMemory<byte> frame);

    /// <summary>A connection has ended, or didn't come about.</summary>
    /// <param name="socket">The connection.</param>
    /// <param name="failures">How many in a row were of no use, this one included.</param>
    /// <param name="reason">Why, as far as anybody knows.</param>
    /// <returns>How long to wait before the next.</returns>
    protected abstract TimeSpan OnLost(LeagueSocket socket, int failures, string? reason);

    private async Task StayConnected()
    {
        for (int failures = 0; !IsOver;)
        {
            using LeagueSocket socket = new(time);
            _isOfUse = false;
            OnOpening(socket);
            string? reason = null;
            try
            {
                await socket.Listen(GetSettings(), frame => Hear(socket, frame), _end.Token).ConfigureAwait(false);
            }
            catch (Exception lost) when (lost is WebSocketException or OperationCanceledException or TimeoutException or IOException or InvalidOperationException)
            {
                reason = lost.Message;
            }
            failures = _isOfUse ? 1 : failures + 1;
            await Wait(OnLost(socket, failures, reason)).ConfigureAwait(false);
        }
        await _ending.ConfigureAwait(false);
        _end.Dispose();
    }

    private async Task Wait(TimeSpan pause)
    {
        await Task.WhenAny(_hurry.Task, Task.Delay(pause, time, _end.Token)).ConfigureAwait(false);
        _hurry = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
    }
}
