using System.Buffers;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Threading.Channels;
using Zarn.Core;

namespace Zarn.SportsData.Live;

/// <summary>One connection to the live channel, from the first word to the last.</summary>
internal sealed class LeagueSocket : IDisposable
{
    private const int ReceiveBytes = 16 * 1024;

    private static readonly JsonSerializerOptions _json = new(JsonSerializerDefaults.Web) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    private readonly ClientWebSocket _socket = new() { Options = { Proxy = SystemProxy.Instance } };
    private readonly Channel<ClientFrame> _outgoing = Channel.CreateUnbounded<ClientFrame>(new UnboundedChannelOptions { SingleReader = true });

    /// <summary>Queues the frame; frames leave in this order, and are lost with the connection.</summary>
    public void Send(ClientFrame frame) => _outgoing.Writer.TryWrite(frame);

    /// <summary>Connects and listens until the connection ends, which it always does with an exception or a farewell of the league.</summary>
    public async Task Listen(MessagingSettings settings, Action<LeagueFrame> onFrame, CancellationToken stop)
    {
        using CancellationTokenSource end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        using (CancellationTokenSource patience = CancellationTokenSource.CreateLinkedTokenSource(stop))
        {
            patience.CancelAfter(settings.LongestSilence);
            await _socket.ConnectAsync(settings.Url, patience.Token).ConfigureAwait(false);
        }
        Task[] talk = [Receive(settings.LongestSilence, onFrame, end.Token), SendQueued(end.Token), Ping(settings.PingInterval, end.Token)];
        Task first = await Task.WhenAny(talk).ConfigureAwait(false);
        await end.CancelAsync().ConfigureAwait(false);
        await Task.WhenAll(talk).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await first.ConfigureAwait(false);
    }

    public void Dispose() => _socket.Dispose();

    private async Task Receive(TimeSpan longestSilence, Action<LeagueFrame> onFrame, CancellationToken end)
    {
        using CancellationTokenSource silence = CancellationTokenSource.CreateLinkedTokenSource(end);
        ArrayBufferWriter<byte> text = new(ReceiveBytes);
        while (true)
        {
            silence.CancelAfter(longestSilence);
            ValueWebSocketReceiveResult part = await _socket.ReceiveAsync(text.GetMemory(ReceiveBytes), silence.Token).ConfigureAwait(false);
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            text.Advance(part.Count);
            if (!part.EndOfMessage)
                continue;
            if (Read(text.WrittenSpan) is { } frame)
                onFrame(frame);
            text.ResetWrittenCount();
        }
    }

    private static LeagueFrame? Read(ReadOnlySpan<byte> text)
    {
        try
        {
            return JsonSerializer.Deserialize<LeagueFrame>(text, _json);
        }
        catch (JsonException unreadable)
        {
            Logger.WarningAll(LogCategory.LiveData, "Skipped an unreadable message of the live channel: {0}", unreadable.Message);
            return null;
        }
    }

    private async Task SendQueued(CancellationToken end)
    {
        await foreach (ClientFrame frame in _outgoing.Reader.ReadAllAsync(end).ConfigureAwait(false))
            await _socket.SendAsync(JsonSerializer.SerializeToUtf8Bytes(frame, _json), WebSocketMessageType.Text, endOfMessage: true, end).ConfigureAwait(false);
    }

    private async Task Ping(TimeSpan interval, CancellationToken end)
    {
        using PeriodicTimer timer = new(interval);
        while (await timer.WaitForNextTickAsync(end).ConfigureAwait(false))
            Send(ClientFrame.Ping);
    }
}
