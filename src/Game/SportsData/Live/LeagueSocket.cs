using System.Buffers;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Threading.Channels;

namespace Zarn.SportsData.Live;

/// <summary>One connection to the live channel, from the first word to the last.</summary>
internal sealed class LeagueSocket(TimeProvider time) : IDisposable
{
    private const int ReceiveBytes = 16 * 1024;

    private static readonly JsonSerializerOptions _json = new(JsonSerializerDefaults.Web) { DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull };

    private readonly ClientWebSocket _socket = new() { Options = { Proxy = SystemProxy.Instance } };
    private readonly Channel<ClientFrame> _outgoing = Channel.CreateUnbounded<ClientFrame>(new UnboundedChannelOptions { SingleReader = true });

    // When the league last said something, by the monotonic clock.
    private long _heard;

    /// <summary>Queues the frame; frames leave in this order, and are lost with the connection.</summary>
    public void Send(ClientFrame frame) => _outgoing.Writer.TryWrite(frame);

    /// <summary>Connects and listens until the connection ends, which it always does with an exception or a farewell of the league.</summary>
    public async Task Listen(MessagingSettings settings, Action<LeagueFrame> onFrame, CancellationToken stop)
    {
        using CancellationTokenSource end = CancellationTokenSource.CreateLinkedTokenSource(stop);
        using (CancellationTokenSource patience = new(settings.LongestSilence, time))
        using (CancellationTokenSource either = CancellationTokenSource.CreateLinkedTokenSource(end.Token, patience.Token))
            await _socket.ConnectAsync(settings.Url, either.Token).ConfigureAwait(false);
        _heard = time.GetTimestamp();
        Task[] talk = [Receive(onFrame, end.Token), SendQueued(end.Token), KeepAlive(settings, end.Token)];
        Task first = await Task.WhenAny(talk).ConfigureAwait(false);
        await end.CancelAsync().ConfigureAwait(false);
        await Task.WhenAll(talk).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        await first.ConfigureAwait(false);
    }

    public void Dispose() => _socket.Dispose();

    private async Task Receive(Action<LeagueFrame> onFrame, CancellationToken end)
    {
        ArrayBufferWriter<byte> text = new(ReceiveBytes);
        while (true)
        {
            ValueWebSocketReceiveResult part = await _socket.ReceiveAsync(text.GetMemory(ReceiveBytes), end).ConfigureAwait(false);
            Volatile.Write(ref _heard, time.GetTimestamp());
            if (part.MessageType == WebSocketMessageType.Close)
                return;
            text.Advance(part.Count);
            if (!part.EndOfMessage)
                continue;
            // One that makes no sense must not cost the connection, which would bring it again.
            if (Read(text.WrittenSpan) is { } frame)
                Guard.Call(frame, onFrame);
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

    // A connection may be dead without the system telling. Then this ends, and the connection with it.
    private async Task KeepAlive(MessagingSettings settings, CancellationToken end)
    {
        using PeriodicTimer timer = new(settings.PingInterval, time);
        while (await timer.WaitForNextTickAsync(end).ConfigureAwait(false)
            && time.GetElapsedTime(Volatile.Read(ref _heard)) < settings.LongestSilence)
            Send(ClientFrame.Ping);
    }
}

/// <summary>What we say to the live channel.</summary>
internal sealed record ClientFrame(string Op)
{
    public static readonly ClientFrame Ping = new("ping");
    public static readonly ClientFrame Pause = new("pause");
    public static readonly ClientFrame Resume = new("resume");

    public string? Token { get; init; }
    public IReadOnlyCollection<string>? Subjects { get; init; }

    /// <summary>The last message seen of each subject, so that we get what we missed.</summary>
    public IReadOnlyDictionary<string, long>? After { get; init; }
}

/// <summary>What the live channel says to us; which members count depends on <see cref="Op"/>.</summary>
internal sealed record LeagueFrame
{
    public string Op { get; init; } = "";
    public string Subject { get; init; } = "";
    public LiveMessageType MessageType { get; init; }

    /// <summary>Number of the message within its subject.</summary>
    public long Seq { get; init; }

    /// <summary>Milliseconds since 1970 on the league's real clock.</summary>
    public long SentAt { get; init; }
    public string Content { get; init; } = "";
    public string Type { get; init; } = "";
    public string Info { get; init; } = "";
}
