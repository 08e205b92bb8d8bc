using System.Net.WebSockets;
using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Zarn.League.Tests.Events;

/// <summary>A player's connection to the live channel or to a club's chat, which sends and receives plain frames.</summary>
internal sealed class Ear : IAsyncDisposable
{
    private static readonly TimeSpan _patience = TimeSpan.FromSeconds(60);

    private readonly ClientWebSocket _socket = new();
    private byte[] _buffer = new byte[1 << 14];

    /// <summary>Connects to the live channel, with the player's own token unless another one is given.</summary>
    public static async Task<Ear> Open(TestLeague league, Player player, string? token = null)
    {
        var ear = new Ear();
        await ear.Connect(league, player, "live");
        await ear.Say(new { op = "auth", token = token ?? await TokenOf(player) });
        return ear;
    }

    /// <summary>Enters the chat of a club.</summary>
    public static async Task<Ear> OpenChat(TestLeague league, Player player, Guid clan)
    {
        var ear = new Ear();
        ear._socket.Options.SetRequestHeader("Authorization", $"vel_v1 t={player.Ticket}");
        await ear.Connect(league, player, $"backend/v1/spaces/{Player.Space}/title/zarn/stage/prod/service/chat/player/chat/{clan}");
        return ear;
    }

    public static async Task<string> TokenOf(Player player) => (string)(await player.Backend("authjwt", "jwt")).Json["Jwt"]!;

    public static string Plays(JsonNode contest) => $"/v1.prod.{Player.Space}.zarn.events.plays/{contest.Id()}";

    public static string Deck(JsonNode lineup) => $"/v2.prod.{Player.Space}.zarn.deck.score/{(Guid)lineup["Id"]!}";

    public static string Claims(Player player) => $"/v1.prod.{Player.Space}.zarn.notifications.claims/{player.ProfileId}";

    /// <summary>Sends a string as it is, and anything else as JSON.</summary>
    public Task Say(object frame) => _socket.SendAsync(
        frame is string text ? Encoding.UTF8.GetBytes(text) : JsonSerializer.SerializeToUtf8Bytes(frame), WebSocketMessageType.Text, true, default);

    public Task Subscribe(params string[] subjects) => Say(new { op = "subscribe", subjects });

    /// <summary>The next frame, or null when the league has hung up.</summary>
    public async Task<JsonNode?> Next(TimeSpan? within = null)
    {
        using var patience = new CancellationTokenSource(within ?? _patience);
        int length = 0;
        while (true)
        {
            ValueWebSocketReceiveResult part;
            try
            {
                part = await _socket.ReceiveAsync(_buffer.AsMemory(length), patience.Token);
            }
            catch (WebSocketException)
            {
                return null;
            }
            if (part.MessageType == WebSocketMessageType.Close)
                return null;
            length += part.Count;
            if (length == _buffer.Length)
                Array.Resize(ref _buffer, 2 * length);
            if (part.EndOfMessage)
                return JsonNode.Parse(Encoding.UTF8.GetString(_buffer, 0, length));
        }
    }

    /// <summary>Everything that the league has sent so far. It answers a ping after that.</summary>
    public async Task<List<JsonNode>> Hear()
    {
        await Say(new { op = "ping" });
        List<JsonNode> frames = [];
        while (await Next() is { } frame && (string)frame["op"]! != "pong")
            frames.Add(frame);
        return frames;
    }

    /// <summary>The next status frame, as "type info".</summary>
    public async Task<string> Status()
    {
        JsonNode frame = (await Next())!;
        return $"{frame["type"]} {frame["info"]}".TrimEnd();
    }

    private Task Connect(TestLeague league, Player player, string path)
    {
        // The league runs on this machine, so the system's proxy must not be used.
        if (player.Sockets is null)
            _socket.Options.Proxy = null;
        return _socket.ConnectAsync(new UriBuilder(league.Server.Address) { Scheme = league.Options.Certificate is null ? "ws" : "wss", Path = path }.Uri, player.Sockets, default);
    }

    public ValueTask DisposeAsync()
    {
        _socket.Dispose();
        return ValueTask.CompletedTask;
    }
}

/// <summary>Reads the frames of a subject.</summary>
internal static class Frames
{
    public static JsonNode Content(this JsonNode frame) => JsonNode.Parse((string)frame["content"]!)!;

    public static bool IsAbout(this JsonNode frame, string subject) => (string?)frame["subject"] == subject;
}
