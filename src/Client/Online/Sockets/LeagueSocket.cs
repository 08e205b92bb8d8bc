using System.Buffers;
using System.Net;
using System.Net.WebSockets;
using System.Threading.Channels;
using Zarn.Core;
using Zarn.Engine;

namespace Zarn.Online.Sockets;

/// <summary>One websocket to the league, from the first word to the last. Each side says one thing a frame.</summary>
public sealed class LeagueSocket(TimeProvider time) : IDisposable
{
    private const int ReceiveBytes = 16 * 1024;

    private readonly ClientWebSocket _socket = new() { Options = { Proxy = SystemProxy.Instance, CollectHttpResponseDetails = true } };
    private readonly Channel<byte[]> _outgoing = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });

    // When the league and we last said something, by the monotonic clock.
    private long _heard, _said;

    /// <summary>Whether the league has said that this player has no business here.</summary>
    public bool IsForbidden => _socket.HttpStatusCode == HttpStatusCode.Forbidden;

    /// <summary>Queues the frame; frames leave in this order, and are lost with the connection.</summary>
    public void Send(byte[] frame) => _outgoing.Writer.TryWrite(frame);

    /// <summary>Ends the connection once everything is said.</summary>
    public void HangUp() => _outgoing.Writer.TryComplete();

    /// <summary>Connects and listens until the connection ends, which it always does with an exception or a farewell of the league.</summary>
    /// <param name="settings">Where it leads.</param>
    /// <param name="hear">Given each frame of the league, which is gone afterwards.</param>
    /// <param name="stop">Ends it.</param>
    public async Task Listen(SocketSettings settings, Action<ReadOnlyMemory<byte>> hear, CancellationToken stop)
    {
        using CancellationTokenSource end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        foreach ((string name, string value) in settings.Headers)
            _socket.Options.SetRequestHeader(name, value);
        // The system has pings of its own, which the machine at the other end answers even when nobody there has anything to say.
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
            // One that makes no sense must not cost the connection, which would bring it again.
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

    // A connection may be dead without the system telling. Then this ends, and the connection with it.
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
