using Zarn.Online.Json;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Online.Http;

/// <summary>One request to the league. Who speaks is added while it is sent, so that a repetition carries the ticket of its own time.</summary>
public record ZarnHttpRequest
{
    private readonly Guid _id = Guid.NewGuid();

    private ZarnHttpRequest(HttpMethod method, string url, string? body, bool isWrite) =>
        (Method, Url, Body, IsWrite) = (method, url, body, isWrite);

    public HttpMethod Method { get; }

    public string Url { get; }

    /// <summary>JSON, fixed when the request is made, so that a repetition says the same.</summary>
    public string? Body { get; internal init; }

    /// <summary>Whether it changes something, so that it must not happen twice.</summary>
    public bool IsWrite { get; }

    public RequestAccess Access { get; init; } = RequestAccess.Player;

    /// <summary>Headers beside those that every request carries.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>Who speaks, when that isn't the player of the moment.</summary>
    public Session? Session { get; init; }

    /// <summary>Whose session proves who asks, and is renewed when it has ended. The online facade fills it in.</summary>
    internal ServicesClient? Speaker { get; init; }

    /// <summary>Which limit it counts for.</summary>
    internal RequestType Type { get; init; }

    /// <summary>Whether it ends the session it comes with. The league doesn't know the ticket then when asked once more, and that is as well.</summary>
    internal bool EndsSession { get; init; }

    /// <summary>Whether the one who sends it asks again by himself: then it goes out once, and a silence is no failure yet.</summary>
    internal bool ReportsSilence { get; init; }

    /// <summary>What the change is called towards the league, where it has no name of its own.</summary>
    internal string Word { get; init; } = "write";

    /// <summary>
    /// Names this very change, however often it is sent: the league does it once and answers a repetition with the first outcome.
    /// Whoever wants it done twice makes two requests.
    /// </summary>
    internal string? IdempotencyKey => IsWrite ? $"{Word}:{_id}" : null;

    public static ZarnHttpRequest Get(string url) => new(HttpMethod.Get, url, null, isWrite: false);

    /// <summary>A question too long for an address.</summary>
    public static ZarnHttpRequest Ask(string url, object? body = null) => new(HttpMethod.Post, url, Text(body), isWrite: false);

    public static ZarnHttpRequest Post(string url, object? body = null) => new(HttpMethod.Post, url, Text(body), isWrite: true);

    public static ZarnHttpRequest Put(string url, object? body = null) => new(HttpMethod.Put, url, Text(body), isWrite: true);

    public static ZarnHttpRequest Delete(string url) => new(HttpMethod.Delete, url, null, isWrite: true);

    /// <summary>What it is, without what it says: bodies may hold secrets.</summary>
    public sealed override string ToString() => $"{Method} {Url}";

    private static string? Text(object? body) => body as string ?? (body is null ? null : JsonHelper.ToJson(body));
}
