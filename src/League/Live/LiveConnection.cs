using System.Net.WebSockets;
using System.Threading.Channels;
using Zarn.League.Hosting;

namespace Zarn.League.Live;

/// <summary>One client on the live channel: who he is, what he listens to, and what waits to be sent to him.</summary>
internal sealed class LiveConnection(WebSocket socket, LiveFeed feed, LiveTokens tokens, LeagueClock clock)
{
    private const int LargestFrame = 256 * 1024;
    private const int MostWaiting = 20_000;

    private static readonly TimeSpan _silence = TimeSpan.FromSeconds(60);
    private static readonly TimeSpan _introduction = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan _warning = TimeSpan.FromSeconds(60);

    private readonly Channel<byte[]> _outbox = Channel.CreateBounded<byte[]>(new BoundedChannelOptions(MostWaiting) { SingleReader = true });
    private readonly HashSet<string> _subjects = [];
    private Guid? _profile;
    private DateTime _tokenEnds;
    private bool _warned;
    private volatile bool _expired;
    private volatile bool _paused;
    private DateTime _heard = clock.RealNow;

    /// <summary>Whether messages are sent as they come; else they are held back.</summary>
    public bool IsListening => !_paused && !_expired;

    /// <summary>Talks until one of the two hangs up.</summary>
    public async Task Talk(CancellationToken gone)
    {
        using var over = CancellationTokenSource.CreateLinkedTokenSource(gone);
        Task sending = SendAll(over.Token), watching = Watch(over.Token);
        try
        {
            await Listen(over.Token);
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException)
        {
            // That is how connections end.
        }
        finally
        {
            foreach (string subject in _subjects)
                feed.Unsubscribe(this, subject);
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
        if (!_outbox.Writer.TryWrite(frame) && _outbox.Reader.CanCount && _outbox.Reader.Count >= MostWaiting)
            socket.Abort();
    }

    public void Tell(string type, string info = "") => Send(Json.Write(new { op = "status", type, info }));

    private async Task Listen(CancellationToken over)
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
            if (!Answer(frame.GetBuffer().AsMemory(0, (int)frame.Length)))
                return;
            frame.SetLength(0);
        }
    }

    /// <returns>Whether the connection goes on.</returns>
    private bool Answer(ReadOnlyMemory<byte> frame)
    {
        LiveRequest request;
        try
        {
            request = Json.Read<LiveRequest>(frame.Span);
        }
        catch (Refusal)
        {
            request = new LiveRequest("");
        }
        if (_profile is null)
            return request.Op == "auth" && Enter(request.Token);
        switch (request.Op)
        {
            case "token":
                Renew(request.Token);
                break;
            case "subscribe":
                foreach (string subject in request.Subjects)
                    Subscribe(subject, request.After?.TryGetValue(subject, out long after) == true ? after : null);
                break;
            case "unsubscribe":
                foreach (string subject in request.Subjects.Where(_subjects.Remove))
                    feed.Unsubscribe(this, subject);
                break;
            case "pause":
                _paused = true;
                break;
            case "resume":
                _paused = false;
                CatchUp();
                break;
            case "ping":
                Send("""{"op":"pong"}"""u8.ToArray());
                break;
            default:
                Tell("NOTIFY_PUBLISH_DENY", request.Op);
                break;
        }
        return true;
    }

    private bool Enter(string token)
    {
        (Guid Profile, DateTime Ends)? known = tokens.Read(token);
        if (known is null || known.Value.Ends <= clock.RealNow)
        {
            Tell("NOTIFY_CONNECT_DENY", known is null ? "The token is not valid" : "NOTIFY_TOKEN_EXPIRED");
            return false;
        }
        (_profile, _tokenEnds) = known.Value;
        Tell("NOTIFY_CONNECT_OK");
        return true;
    }

    private void Renew(string token)
    {
        (Guid Profile, DateTime Ends)? known = tokens.Read(token);
        if (known is null || known.Value.Profile != _profile || known.Value.Ends <= clock.RealNow)
        {
            Tell("NOTIFY_TOKEN_INVALID", known is null ? "The token is not valid" : known.Value.Profile != _profile ? "Another player's token" : "The token has ended");
            return;
        }
        (_tokenEnds, _warned, _expired) = (known.Value.Ends, false, false);
        Tell("NOTIFY_TOKEN_UPDATED");
        CatchUp();
    }

    private void Subscribe(string name, long? after)
    {
        if (LiveSubject.Read(name) is not { } subject || (subject.IsPrivate && subject.Id != _profile))
        {
            Tell("NOTIFY_SUBSCRIBE_DENY", name);
            return;
        }
        _subjects.Add(name);
        feed.Subscribe(this, name, subject, after);
    }

    private void CatchUp()
    {
        if (IsListening)
            feed.Resume(this, _subjects);
    }

    private async Task SendAll(CancellationToken over)
    {
        try
        {
            await foreach (byte[] frame in _outbox.Reader.ReadAllAsync(over))
                await socket.SendAsync(frame.AsMemory(), WebSocketMessageType.Text, endOfMessage: true, over);
            if (socket.State is WebSocketState.Open or WebSocketState.CloseReceived)
                await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, over);
        }
        catch (Exception end) when (end is WebSocketException or OperationCanceledException or InvalidOperationException)
        {
            // The other side is gone, or was hung up on.
        }
    }

    /// <summary>Hangs up on who says nothing, and keeps an eye on the token.</summary>
    private async Task Watch(CancellationToken over)
    {
        DateTime introduction = clock.RealNow + _introduction;
        try
        {
            while (true)
            {
                DateTime now = clock.RealNow;
                DateTime silence = _profile is null ? introduction : _heard + _silence;
                if (now >= silence)
                    break;
                DateTime token = _profile is null ? DateTime.MaxValue : CheckToken(now);
                await Task.Delay((token < silence ? token : silence) - now, clock.Time, over);
            }
            socket.Abort();
        }
        catch (OperationCanceledException)
        {
            // The connection has ended by itself.
        }
    }

    /// <returns>When to look again.</returns>
    private DateTime CheckToken(DateTime now)
    {
        if (!_warned && now >= _tokenEnds - _warning)
        {
            _warned = true;
            Tell("NOTIFY_TOKEN_TO_EXPIRE");
        }
        if (!_expired && now >= _tokenEnds)
        {
            _expired = true;
            Tell("NOTIFY_TOKEN_EXPIRED");
        }
        return _expired ? DateTime.MaxValue : _warned ? _tokenEnds : _tokenEnds - _warning;
    }
}

/// <summary>What a client says.</summary>
internal sealed record LiveRequest(string Op, string Token = "")
{
    public string[] Subjects { get; init; } = [];

    /// <summary>By subject, the last message heard on an earlier connection.</summary>
    public Dictionary<string, long>? After { get; init; }
}
