using System.Net.WebSockets;
using Zarn.League.Hosting;

namespace Zarn.League.Live;

/// <summary>One client on the live channel: its player, the subjects it listens to, and the messages that wait to be sent to it.</summary>
internal sealed class LiveConnection(Call call, WebSocket socket, LiveFeed feed, LiveTokens tokens, LeagueClock clock, LeagueOptions options)
{
    /// <summary>No subject is longer. What a client has made up isn't repeated to its end.</summary>
    private const int LongestName = 300;

    private static readonly TimeSpan _introduction = TimeSpan.FromSeconds(10);
    private static readonly TimeSpan _warning = TimeSpan.FromSeconds(60);

    private readonly Conversation _conversation = new(socket, call.Load, clock);
    private readonly DateTime _opened = clock.RealNow;
    private readonly HashSet<string> _subjects = [];
    private Guid? _profile;
    private DateTime _tokenEnds;
    private bool _warned;
    private volatile bool _expired;
    private volatile bool _paused;

    /// <summary>Whether messages are sent as they come. They are held back while the client is paused or its token has expired.</summary>
    public bool IsListening => !_paused && !_expired;

    /// <summary>Answers the client until one of the two hangs up.</summary>
    public async Task Talk()
    {
        try
        {
            await _conversation.Talk(Hear, Watch, call.Gone);
        }
        finally
        {
            foreach (string subject in _subjects)
                feed.Unsubscribe(this, subject);
        }
    }

    public void Send(byte[] frame) => _conversation.Send(frame);

    public void Tell(string type, string info = "") =>
        Send(Json.Write(new { op = "status", type, info = info.Length > LongestName ? info[..LongestName] : info }));

    /// <returns>Whether the connection goes on.</returns>
    private async ValueTask<bool> Hear(ReadOnlyMemory<byte> frame)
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
        // A client that asks for too much at once is read more slowly.
        if (!await feed.Pace.Wait($"{_profile}", 1 + request.Subjects.Length, call.Gone))
            return false;
        await Answer(request);
        return true;
    }

    private async Task Answer(LiveRequest request)
    {
        switch (request.Op)
        {
            case "token":
                await Renew(request.Token);
                break;
            case "subscribe":
                foreach (string subject in request.Subjects)
                    await Subscribe(subject, request.After?.TryGetValue(subject, out long after) == true ? after : null);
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
                await CatchUp();
                break;
            case "ping":
                Send("""{"op":"pong"}"""u8.ToArray());
                break;
            default:
                Tell("NOTIFY_PUBLISH_DENY", request.Op);
                break;
        }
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

    private async Task Renew(string token)
    {
        (Guid Profile, DateTime Ends)? known = tokens.Read(token);
        if (known is null || known.Value.Profile != _profile || known.Value.Ends <= clock.RealNow)
        {
            Tell("NOTIFY_TOKEN_INVALID", known is null ? "The token is not valid" : known.Value.Profile != _profile ? "Another player's token" : "The token has ended");
            return;
        }
        (_tokenEnds, _warned, _expired) = (known.Value.Ends, false, false);
        Tell("NOTIFY_TOKEN_UPDATED");
        await CatchUp();
    }

    private async Task Subscribe(string name, long? after)
    {
        if (LiveSubject.Read(name) is not { } subject || (subject.IsPrivate && subject.Id != _profile)
            || (_subjects.Count >= options.LiveSubjects && !_subjects.Contains(name)))
        {
            Tell("NOTIFY_SUBSCRIBE_DENY", name);
            return;
        }
        _subjects.Add(name);
        await InTurn(() => feed.Subscribe(this, name, subject, after));
    }

    private async Task CatchUp()
    {
        if (IsListening)
            await InTurn(() => feed.Resume(this, _subjects));
    }

    /// <summary>Works out what has been said, unless the client has gone while it waited for that.</summary>
    private async Task InTurn(Action tell)
    {
        using IDisposable turn = await feed.Histories.Next(call.From);
        call.Gone.ThrowIfCancellationRequested();
        if (socket.State == WebSocketState.Open)
            tell();
    }

    /// <summary>Hangs up on a client that hasn't sent a token in time; later warns it when its token is about to expire.</summary>
    private DateTime? Watch(DateTime now)
    {
        if (_profile is not null)
            return CheckToken(now);
        return now < _opened + _introduction ? _opened + _introduction : null;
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

/// <summary>A request from the client.</summary>
internal sealed record LiveRequest(string Op, string Token = "")
{
    public string[] Subjects { get; init; } = [];

    /// <summary>The number of the last message that the client has heard of each subject, on an earlier connection.</summary>
    public Dictionary<string, long>? After { get; init; }
}
