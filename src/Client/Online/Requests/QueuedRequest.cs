using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>A request in the queue, with its player, its type and its retry policy.</summary>
internal sealed record QueuedRequest(ZarnHttpRequest Http, ServicesClient? Speaker, RequestType Type, RetryPolicy Policy)
{
    private readonly Session? _session = Speaker?.Session;

    /// <summary>The player who has sent it; empty before sign-in.</summary>
    public Guid Player => _session?.ProfileId ?? Guid.Empty;

    /// <summary>Whether the player's session has ended since, so that a new one is needed before the request can be sent.</summary>
    public bool NeedsRenewal =>
        Http is { Access: RequestAccess.Player, EndsSession: false, Session: null } && Speaker is { HasValidSession: false } speaker && Player != Guid.Empty && speaker.ProfileId == Player;

    /// <summary>
    /// The request to send, with the newest ticket of the player who made it, and never with that of another player who has signed in
    /// since.
    /// </summary>
    public ZarnHttpRequest ToSend() => Http.Session is not null || Speaker?.ProfileId == Player ? Http : Http with { Session = _session };
}
