using System.Net.WebSockets;
using Zarn.Engine;

namespace Zarn.Online.Sockets;

/// <summary>
/// A connection to the league that is opened again after every loss, until it is ended. Derived classes handle the frames. All methods
/// that they override are called on other threads than the main one, but never two at the same time.
/// </summary>
public abstract class StandingConnection(TimeProvider time)
{
    private readonly CancellationTokenSource _end = new();
    private volatile TaskCompletionSource _hurry = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private Task _ending = Task.CompletedTask;
    private volatile bool _isOfUse;

    public bool IsOver => _end.IsCancellationRequested;

    public void Begin() => Background.Observe(Task.Run(StayConnected));

    // CancelAsync instead of Cancel, which would run waiting code right here, inside any lock that the caller holds.
    public void End()
    {
        if (!IsOver)
            _ending = _end.CancelAsync();
    }

    /// <summary>Ends the current pause between two connections, or skips the next one.</summary>
    public void Hurry() => _hurry.TrySetResult();

    /// <summary>Call it when a connection has worked. After connections that haven't, the pauses grow.</summary>
    protected void Praise() => _isOfUse = true;

    /// <summary>The address and the other settings. Called before every attempt.</summary>
    protected abstract SocketSettings GetSettings();

    /// <summary>Called before a new connection is opened. Frames that are sent now are the first ones.</summary>
    protected virtual void OnOpening(LeagueSocket socket)
    {
    }

    /// <summary>Called with each received frame, which is valid only during the call.</summary>
    protected abstract void Hear(LeagueSocket socket, ReadOnlyMemory<byte> frame);

    /// <summary>Called when a connection has ended or couldn't be opened.</summary>
    /// <param name="socket">The connection.</param>
    /// <param name="failures">How many connections in a row haven't worked, including this one.</param>
    /// <param name="reason">The reason, if it is known.</param>
    /// <returns>How long to wait before the next attempt.</returns>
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
