using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Zarn.Game.Tests.SportsData;

/// <summary>A server for the live channel that can cut connections, refuse clients, and stop answering.</summary>
internal sealed class LiveChannel : IAsyncDisposable
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, List<string>> _messages = [];
    private readonly List<Visitor> _visitors = [];
    private readonly SemaphoreSlim _pinged = new(0);
    private readonly WebApplication _server;

    private LiveChannel(WebApplication server) => _server = server;

    public Uri Url { get; private set; } = null!;

    /// <summary>Decides which tokens are accepted.</summary>
    public Func<string, bool> Accepts { get; set; } = _ => true;

    /// <summary>All messages of clients except pings, as the operation with its subjects or its token.</summary>
    public ConcurrentQueue<string> Heard { get; } = [];

    /// <summary>The number of connections so far, accepted or not.</summary>
    public int Connections { get; private set; }

    /// <summary>Whether a client has been let in and is still there.</summary>
    public bool HasVisitors
    {
        get
        {
            lock (_lock)
                return _visitors.Count > 0;
        }
    }

    /// <summary>Whether pings stay unanswered.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Whether all clients are refused.</summary>
    public bool IsClosed { get; set; }

    /// <summary>The answers to plain requests, by a part of their address. Other addresses don't exist.</summary>
    public ConcurrentDictionary<string, Func<string>> Answers { get; } = [];

    /// <summary>Waits for a client's ping, which comes after its first messages.</summary>
    public Task Pinged() => _pinged.WaitAsync();

    public static async Task<LiveChannel> Open(int port = 0)
    {
        WebApplicationBuilder builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.UseUrls($"http://127.0.0.1:{port}");
        WebApplication server = builder.Build();
        LiveChannel channel = new(server);
        server.UseWebSockets();
        server.Run(channel.Serve);
        await server.StartAsync();
        channel.Url = new UriBuilder(server.Urls.Single()) { Scheme = "ws", Path = "live" }.Uri;
        return channel;
    }

    public void Publish(string subject, string content)
    {
        lock (_lock)
        {
            if (!_messages.TryGetValue(subject, out List<string>? messages))
                _messages.Add(subject, messages = []);
            messages.Add(content);
            foreach (Visitor visitor in _visitors.Where(visitor => visitor.Subjects.Contains(subject)))
                visitor.Say(Message(subject, 1, messages.Count, content));
        }
    }

    public void Tell(string type, string info = "")
    {
        lock (_lock)
            _visitors.ForEach(visitor => visitor.Say(Status(type, info)));
    }

    /// <summary>Breaks all connections, even in the middle of a message.</summary>
    public void Cut()
    {
        lock (_lock)
            _visitors.ForEach(visitor => visitor.Socket.Abort());
    }

    /// <summary>Stops sending to the present clients without telling them, as after a change of their network.</summary>
    public void ForgetVisitors()
    {
        lock (_lock)
            _visitors.Clear();
    }

    public async ValueTask DisposeAsync()
    {
        Cut();
        await _server.StopAsync();
        await _server.DisposeAsync();
        _pinged.Dispose();
    }

    private async Task Serve(HttpContext context)
    {
        if (!context.WebSockets.IsWebSocketRequest)
        {
            string address = $"{context.Request.Path}{context.Request.QueryString}";
            Func<string>? answer = Answers.FirstOrDefault(known => address.Contains(known.Key, StringComparison.Ordinal)).Value;
            // Otherwise the client would take over the time of this machine instead of the test's.
            context.Response.Headers.Date = "unknown";
            context.Response.StatusCode = answer is null ? StatusCodes.Status404NotFound : StatusCodes.Status200OK;
            await context.Response.WriteAsync(answer?.Invoke() ?? "{}");
            return;
        }
        lock (_lock)
            Connections++;
        if (IsClosed)
        {
            context.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        using WebSocket socket = await context.WebSockets.AcceptWebSocketAsync();
        Visitor visitor = new(socket);
        try
        {
            byte[] buffer = new byte[64 * 1024];
            while (await socket.ReceiveAsync(buffer, _server.Lifetime.ApplicationStopping) is { MessageType: WebSocketMessageType.Text } text)
            {
                if (!Answer(visitor, JsonNode.Parse(buffer.AsSpan(0, text.Count))!))
                    break;
            }
        }
        catch (Exception gone) when (gone is WebSocketException or OperationCanceledException)
        {
            // The client has gone without closing the connection.
        }
        lock (_lock)
            _visitors.Remove(visitor);
        await visitor.Leave();
    }

    private bool Answer(Visitor visitor, JsonNode frame)
    {
        string op = (string)frame["op"]!;
        string[] subjects = frame["subjects"]?.Deserialize<string[]>() ?? [];
        if (op != "ping")
            Heard.Enqueue($"{op} {(string?)frame["token"]}{string.Join(',', subjects)}".TrimEnd());
        lock (_lock)
        {
            switch (op)
            {
                case "auth" when !Accepts((string)frame["token"]!):
                    visitor.Say(Status("NOTIFY_CONNECT_DENY", "NOTIFY_TOKEN_EXPIRED"));
                    return false;
                case "auth":
                    _visitors.Add(visitor);
                    visitor.Say(Status("NOTIFY_CONNECT_OK", ""));
                    break;
                case "ping" when IsSilent:
                    break;
                case "ping":
                    visitor.Say(new { op = "pong" });
                    _pinged.Release();
                    break;
                case "subscribe":
                    foreach (string subject in subjects)
                        Subscribe(visitor, subject, (int?)frame["after"]?[subject]);
                    break;
                case "unsubscribe":
                    visitor.Subjects.ExceptWith(subjects);
                    break;
            }
        }
        return true;
    }

    private void Subscribe(Visitor visitor, string subject, int? after)
    {
        visitor.Subjects.Add(subject);
        List<string> messages = _messages.GetValueOrDefault(subject) ?? [];
        for (int i = after ?? Math.Max(messages.Count - 1, 0); i < messages.Count; i++)
            visitor.Say(Message(subject, after is null ? 0 : 2, i + 1, messages[i]));
    }

    private static object Message(string subject, int messageType, int seq, string content) =>
        new { op = "message", subject, messageType, seq, sentAt = DateTimeOffset.UtcNow.ToUnixTimeMilliseconds(), content };

    private static object Status(string type, string info) => new { op = "status", type, info };

    private sealed class Visitor(WebSocket socket)
    {
        private Task _sending = Task.CompletedTask;

        public WebSocket Socket { get; } = socket;
        public HashSet<string> Subjects { get; } = [];

        // Called inside the channel's lock, so that the messages stay in order.
        public void Say(object frame) => _sending = SendAfter(_sending, JsonSerializer.SerializeToUtf8Bytes(frame));

        public Task Leave() => _sending;

        private async Task SendAfter(Task before, byte[] text)
        {
            await before;
            try
            {
                await Socket.SendAsync(text, WebSocketMessageType.Text, endOfMessage: true, CancellationToken.None);
            }
            catch (Exception gone) when (gone is WebSocketException or OperationCanceledException or ObjectDisposedException or InvalidOperationException)
            {
                // The client has gone.
            }
        }
    }
}
