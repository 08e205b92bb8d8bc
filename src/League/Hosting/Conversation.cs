using System.Net.WebSockets;
using System.Threading.Channels;

namespace Zarn.League.Hosting;

/// <summary>
/// Sends and receives the frames of a websocket, both at the same time. Hangs up when the other side says nothing for a minute or reads
/// too slowly.
/// </summary>
internal sealed class Conversation(WebSocket socket, UnderWay.Load load, LeagueClock clock)
{
    private const int LargestFrame = 256 * 1024;

    /// <summary>In bytes. Twice what a client that was away for all games of a week asks for.</summary>
    private const int MostWaiting = 16 * 1024 * 1024;

    /// <summary>What a waiting frame costs beside its bytes.</summary>
    private const int FrameCost = 32;

    private static readonly TimeSpan _silence = TimeSpan.FromSeconds(60);

    private readonly Channel<byte[]> _outbox = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private int _waiting;

    /// <summary>When the other side has said something. While it is being answered, it can't be heard, and isn't taken for silent.</summary>
    private DateTime _heard = clock.RealNow;

    /// <summary>Runs until one of the two sides hangs up.</summary>
    /// <param name="answer">Called with each frame, one after the other; returns whether to go on.</param>
    /// <param name="watch">Called with the time; returns when to call it again, or null to hang up.</param>
    public async Task Talk(Func<ReadOnlyMemory<byte>, ValueTask<bool>> answer, Func<DateTime, DateTime?> watch, CancellationToken gone)
    {
        using var over = CancellationTokenSource.CreateLinkedTokenSource(gone);
        Task sending = SendAll(over.Token), watching = Watch(watch, over.Token);
        try
        {
            await Listen(answer, over.Token);
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException)
        {
            // Every connection ends with one of these.
        }
        finally
        {
            _outbox.Writer.TryComplete();
            // Frames that are still waiting are sent, unless that takes too long.
            await Task.WhenAny(sending, Task.Delay(TimeSpan.FromSeconds(1), CancellationToken.None));
            await over.CancelAsync();
            await Task.WhenAll(sending, watching);
        }
    }

    public void Send(byte[] frame)
    {
        int cost = frame.Length + FrameCost, waiting = Interlocked.Add(ref _waiting, cost);
        load.Add(cost);
        // The client reads too slowly. It will connect again and ask for what it has missed.
        if (waiting > MostWaiting || (waiting > cost && load.IsTooMuch))
            socket.Abort();
        else
            _outbox.Writer.TryWrite(frame);
    }

    /// <summary>Hangs up once everything has been sent.</summary>
    public void End() => _outbox.Writer.TryComplete();

    private async Task Listen(Func<ReadOnlyMemory<byte>, ValueTask<bool>> answer, CancellationToken over)
    {
        byte[] buffer = new byte[4 * 1024];
        using var frame = new MemoryStream();
        while (await socket.ReceiveAsync(buffer.AsMemory(), over) is { MessageType: not WebSocketMessageType.Close } part)
        {
            frame.Write(buffer, 0, part.Count);
            load.Add(part.Count);
            if (frame.Length > LargestFrame || (!part.EndOfMessage && load.IsTooMuch))
                return;
            if (!part.EndOfMessage)
                continue;
            _heard = DateTime.MaxValue;
            if (!await answer(frame.GetBuffer().AsMemory(0, (int)frame.Length)))
                return;
            _heard = clock.RealNow;
            load.Remove(frame.Length);
            frame.SetLength(0);
            // Else each connection would keep the room of its longest frame.
            if (frame.Capacity > buffer.Length)
                frame.Capacity = 0;
        }
    }

    private async Task SendAll(CancellationToken over)
    {
        try
        {
            await foreach (byte[] frame in _outbox.Reader.ReadAllAsync(over))
            {
                await socket.SendAsync(frame.AsMemory(), WebSocketMessageType.Text, endOfMessage: true, over);
                Interlocked.Add(ref _waiting, -frame.Length - FrameCost);
                load.Remove(frame.Length + FrameCost);
            }
            if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, over);
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException or InvalidOperationException)
        {
            // The other side is gone, or we have hung up.
        }
    }

    private async Task Watch(Func<DateTime, DateTime?> watch, CancellationToken over)
    {
        try
        {
            while (true)
            {
                DateTime now = clock.RealNow, silence = (_heard < now ? _heard : now) + _silence;
                if (now >= silence || watch(now) is not { } next)
                    break;
                await Task.Delay((next < silence ? next : silence) - now, clock.Time, over);
            }
            socket.Abort();
        }
        catch (OperationCanceledException)
        {
            // The connection has ended.
        }
    }
}
