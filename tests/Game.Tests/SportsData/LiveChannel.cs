using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Text.Json;
using System.Text.Json.Nodes;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Zarn.Game.Tests.SportsData;

/// <summary>The league's end of the live channel, small enough to be cut, to refuse and to fall silent at will.</summary>
internal sealed class LiveChannel : IAsyncDisposable
{
    private readonly Lock _lock = new();
    private readonly Dictionary<string, List<string>> _messages = [];
    private readonly List<Visitor> _visitors = [];
    private readonly SemaphoreSlim _pinged = new(0);
    private readonly WebApplication _server;

    private LiveChannel(WebApplication server) => _server = server;

    public Uri Url { get; private set; } = null!;

    /// <summary>Tokens that are let in.</summary>
    public Func<string, bool> Accepts { get; set; } = _ => true;

    /// <summary>Everything that clients said but for their pings, as "op subjects or token".</summary>
    public ConcurrentQueue<string> Heard { get; } = [];

    /// <summary>How often clients have come, let in or not.</summary>
    public int Connections { get; private set; }

    /// <summary>Whether pings go unanswered.</summary>
    public bool IsSilent { get; set; }

    /// <summary>Whether nobody is let in at all.</summary>
    public bool IsClosed { get; set; }

    /// <summary>What plain requests are answered, by a part of their address. Others don't exist.</summary>
    public ConcurrentDictionary<string, Func<string>> Answers { get; } = [];

    /// <summary>Waits until a client has said all that it had to say when it came.</summary>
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

    /// <summary>Pulls the plug on everybody, in the middle of a word if need be.</summary>
    public void Cut()
    {
        lock (_lock)
            _visitors.ForEach(visitor => visitor.Socket.Abort());
    }

    /// <summary>Says no more to those who are there, who aren't told: their network is another one now.</summary>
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
            // The time of this machine isn't that of the test.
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
            // Clients leave without a word.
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

        // Called under the channel's lock, so words stay in order.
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
                // Said to nobody.
            }
        }
    }
}
