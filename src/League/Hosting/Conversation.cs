using System.Net.WebSockets;
using System.Threading.Channels;

namespace Zarn.League.Hosting;

/// <summary>
/// A websocket on which each side says one thing a frame. It reads and writes side by side, and hangs up on who says nothing for a
/// minute or can't follow.
/// </summary>
internal sealed class Conversation(WebSocket socket, LeagueClock clock)
{
    private const int LargestFrame = 256 * 1024;

    /// <summary>In bytes. Twice what a client that was away for all games of a week asks for.</summary>
    private const int MostWaiting = 16 * 1024 * 1024;

    /// <summary>What a waiting frame costs beside its bytes.</summary>
    private const int FrameCost = 32;

    private static readonly TimeSpan _silence = TimeSpan.FromSeconds(60);

    private readonly Channel<byte[]> _outbox = Channel.CreateUnbounded<byte[]>(new UnboundedChannelOptions { SingleReader = true });
    private int _waiting;
    private DateTime _heard = clock.RealNow;

    /// <summary>Talks until one of the two hangs up.</summary>
    /// <param name="answer">Told each frame, one after the other; says whether to go on.</param>
    /// <param name="watch">Told the time; says when to look again, or null to hang up.</param>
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
            // That is how connections end.
        }
        finally
        {
            _outbox.Writer.TryComplete();
            // The last words still go out, unless nobody takes them.
            await Task.WhenAny(sending, Task.Delay(TimeSpan.FromSeconds(1), CancellationToken.None));
            await over.CancelAsync();
            await Task.WhenAll(sending, watching);
        }
    }

    public void Send(byte[] frame)
    {
        // Who can't follow is better off with a new connection.
        if (Interlocked.Add(ref _waiting, frame.Length + FrameCost) > MostWaiting)
            socket.Abort();
        else
            _outbox.Writer.TryWrite(frame);
    }

    /// <summary>Hangs up once everything is said.</summary>
    public void End() => _outbox.Writer.TryComplete();

    private async Task Listen(Func<ReadOnlyMemory<byte>, ValueTask<bool>> answer, CancellationToken over)
    {
        byte[] buffer = new byte[4 * 1024];
        using var frame = new MemoryStream();
        while (await socket.ReceiveAsync(buffer.AsMemory(), over) is { MessageType: not WebSocketMessageType.Close } part)
        {
            frame.Write(buffer, 0, part.Count);
            if (frame.Length > LargestFrame)
                return;
            if (!part.EndOfMessage)
                continue;
            _heard = clock.RealNow;
            if (!await answer(frame.GetBuffer().AsMemory(0, (int)frame.Length)))
                return;
            frame.SetLength(0);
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
            }
            if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, over);
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException or InvalidOperationException)
        {
            // The other side is gone, or was hung up on.
        }
    }

    private async Task Watch(Func<DateTime, DateTime?> watch, CancellationToken over)
    {
        try
        {
            while (true)
            {
                DateTime now = clock.RealNow, silence = _heard + _silence;
                if (now >= silence || watch(now) is not { } next)
                    break;
                await Task.Delay((next < silence ? next : silence) - now, clock.Time, over);
            }
            socket.Abort();
        }
        catch (OperationCanceledException)
        {
            // The connection has ended by itself.
        }
    }
}
