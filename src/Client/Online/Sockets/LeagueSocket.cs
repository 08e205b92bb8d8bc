using System.Buffers;
using System.Net;
using System.Net.WebSockets;
using System.Threading.Channels;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Sockets;

/// <summary>A websocket to the league. Each frame is one message.</summary>
public sealed class LeagueSocket(TimeProvider time) : IDisposable
{
    private const int ReceiveBytes = 16 * 1024;

    private readonly ClientWebSocket _socket = new() { Options = { Proxy = SystemProxy.Instance, CollectHttpResponseDetails = true } };
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });

    // When the last frame was received and sent, by the monotonic clock.
    private long _heard, _said;

    /// <summary>Whether the league has refused the connection for this player.</summary>
    public bool IsForbidden => _socket.HttpStatusCode == HttpStatusCode.Forbidden;

    /// <summary>Queues a frame. Frames are sent in order, and lost when the connection is.</summary>
    public void Send(byte[] frame) => _outgoing.Writer.TryWrite(frame);

    /// <summary>Begins the pause before the next ping anew, as after a frame.</summary>
    public void ResetHeartbeat() => Volatile.Write(ref _said, time.GetTimestamp());

    /// <summary>Closes the connection when all queued frames have been sent.</summary>
    public void HangUp() => _outgoing.Writer.TryComplete();

    /// <summary>Connects, and receives frames until the connection ends. That happens by an exception, or when the league closes it.</summary>
    /// <param name="settings">The address and the other settings.</param>
    /// <param name="hear">Called with each received frame, which is valid only during the call.</param>
    /// <param name="stop">Ends the connection.</param>
    public async Task Listen(SocketSettings settings, Action<ReadOnlyMemory<byte>> hear, CancellationToken stop)
    {
        using CancellationTokenSource end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        foreach ((string name, string value) in settings.Headers)
            _socket.Options.SetRequestHeader(name, value);
        // The system's own pings show only that the other machine answers, not that the league does.
        (_socket.Options.KeepAliveInterval, _socket.Options.KeepAliveTimeout) = (settings.PingInterval, settings.LongestSilence);
        using (CancellationTokenSource patience = new(settings.LongestSilence, time))
        using (CancellationTokenSource either = CancellationTokenSource.CreateLinkedTokenSource(end.Token, patience.Token))
            await _socket.ConnectAsync(settings.Url, either.Token).ConfigureAwait(false);
        _heard = _said = time.GetTimestamp();
        Task[] talk = [Receive(hear, end.Token), SendQueued(end.Token), KeepAlive(settings, end.Token)];
        Task first = await Task.WhenAny(talk).ConfigureAwait(false);
        await end.CancelAsync().ConfigureAwait(false);
        await Task.WhenAll(talk).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await first.ConfigureAwait(false);
    }

    public void Dispose() => _socket.Dispose();

    private async Task Receive(Action<ReadOnlyMemory<byte>> hear, CancellationToken end)
    {
        ArrayBufferWriter<byte> frame = new(ReceiveBytes);
        while (true)
        {
            ValueWebSocketReceiveResult part = await _socket.ReceiveAsync(frame.GetMemory(ReceiveBytes), end).ConfigureAwait(false);
            Volatile.Write(ref _heard, time.GetTimestamp());
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            frame.Advance(part.Count);
            if (!part.EndOfMessage)
                continue;
            // A frame that can't be handled must not end the connection, because the league would send it again on the next one.
            Guard.Call(frame.WrittenMemory, hear);
            frame.ResetWrittenCount();
        }
    }

    private async Task SendQueued(CancellationToken end)
    {
        await foreach (byte[] frame in _outgoing.Reader.ReadAllAsync(end).ConfigureAwait(false))
        {
            await _socket.SendAsync(frame.AsMemory(), WebSocketMessageType.Text, endOfMessage: true, end).ConfigureAwait(false);
            Volatile.Write(ref _said, time.GetTimestamp());
        }
    }

    // A connection may be dead without the system noticing. Then this method ends, and with it the connection.
    private async Task KeepAlive(SocketSettings settings, CancellationToken end)
    {
        while (!settings.IsPingAnswered || time.GetElapsedTime(Volatile.Read(ref _heard)) < settings.LongestSilence)
        {
            TimeSpan quiet = time.GetElapsedTime(Volatile.Read(ref _said));
            if (quiet >= settings.PingInterval)
                Send(settings.Ping);
            await Task.Delay(quiet < settings.PingInterval ? settings.PingInterval - quiet : settings.PingInterval, time, end).ConfigureAwait(false);
        }
    }
}
