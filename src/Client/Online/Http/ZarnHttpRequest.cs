using Zarn.Core.Json;
using Zarn.Online.Requests;
using Zarn.Online.Sdk;

namespace Zarn.Online.Http;

/// <summary>A request to the league. The player's ticket is added when it is sent, so a repetition uses the ticket that is valid then.</summary>
public record ZarnHttpRequest
{
    private readonly Guid _id = Guid.NewGuid();

    private ZarnHttpRequest(HttpMethod method, string url, string? body, bool isWrite) =>
        (Method, Url, Body, IsWrite) = (method, url, body, isWrite);

    public HttpMethod Method { get; }

    public string Url { get; }

    /// <summary>Whether it can be sent. Addresses come from the league, and may be missing or wrong.</summary>
    internal bool HasAddress => Uri.TryCreate(Url, UriKind.Absolute, out Uri? address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps);

    /// <summary>The body. Fixed when the request is made, so that a repetition is identical.</summary>
    public string? Body { get; internal init; }

    /// <summary>The form of the body. All that the game itself sends is JSON; other services may want something else.</summary>
    public ContentType ContentType { get; init; }

    /// <summary>Whether the request changes something, and so must not be carried out twice.</summary>
    public bool IsWrite { get; }

    public RequestAccess Access { get; init; } = RequestAccess.Player;

    /// <summary>Headers in addition to those of every request.</summary>
    public IReadOnlyDictionary<string, string> Headers { get; init; } = new Dictionary<string, string>();

    /// <summary>The session to use, if it isn't the current player's.</summary>
    public Session? Session { get; init; }

    /// <summary>The client whose session identifies the player; it is renewed when it has ended. The online facade fills it in.</summary>
    internal ServicesClient? Speaker { get; init; }

    /// <summary>The kind of request, each of which has a limit of its own.</summary>
    internal RequestType Type { get; init; }

    /// <summary>
    /// Whether the request ends its own session. A repetition is then refused, because the ticket isn't valid any more; that counts as
    /// success.
    /// </summary>
    internal bool EndsSession { get; init; }

    /// <summary>Whether the caller repeats the request himself. Then it is sent once, and a missing answer isn't a failure yet.</summary>
    internal bool ReportsSilence { get; init; }

    /// <summary>The first part of the idempotency key, for changes that have no name of their own.</summary>
    internal string Word { get; init; } = "write";

    /// <summary>
    /// The key of this change, the same for every repetition: the league carries it out once, and gives the first answer again. To make
    /// the same change twice, make two requests.
    /// </summary>
    internal string? IdempotencyKey => IsWrite ? $"{Word}:{_id}" : null;

    public static ZarnHttpRequest Get(string url) => new(HttpMethod.Get, url, null, isWrite: false);

    /// <summary>Makes a POST that changes nothing, for questions that are too long for an address.</summary>
    public static ZarnHttpRequest Ask(string url, object? body = null) => new(HttpMethod.Post, url, Text(body), isWrite: false);

    public static ZarnHttpRequest Post(string url, object? body = null) => new(HttpMethod.Post, url, Text(body), isWrite: true);

    public static ZarnHttpRequest Put(string url, object? body = null) => new(HttpMethod.Put, url, Text(body), isWrite: true);

    public static ZarnHttpRequest Delete(string url) => new(HttpMethod.Delete, url, null, isWrite: true);

    /// <summary>Without the body, which may contain secrets.</summary>
    public sealed override string ToString() => $"{Method} {Url}";

    private static string? Text(object? body) => body as string ?? (body is null ? null : JsonHelper.ToJson(body));
}
