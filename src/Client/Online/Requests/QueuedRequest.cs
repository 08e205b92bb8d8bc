using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>A request in the queue, with its player and its retry policy.</summary>
internal sealed record QueuedRequest(ZarnHttpRequest Http, RetryPolicy Policy)
{
    private readonly Session? _session = Http.Speaker?.Session;

    /// <summary>
    /// A write without an answer may have been carried out, so it is repeated under the same key until there is an answer or its time is up;
    /// unless the caller repeats it himself.
    /// </summary>
    public RetryPolicy Policy { get; } = Http.ReportsSilence ? Policy with { RetryCount = 0 } : Policy with { OutlastsSilence = Http.IsWrite };

    /// <summary>The player who has sent it; empty before sign-in.</summary>
    public Guid Player => _session?.ProfileId ?? Guid.Empty;

    /// <summary>Whether the player's session has ended since, so that a new one is needed before the request can be sent.</summary>
    public bool NeedsRenewal =>
        Http is { Access: RequestAccess.Player, EndsSession: false, Session: null } && Http.Speaker is { HasValidSession: false } speaker && Player != Guid.Empty && speaker.ProfileId == Player;

    /// <summary>
    /// The request to send, with the newest ticket of the player who made it, and never with that of another player who has signed in
    /// since.
    /// </summary>
    public ZarnHttpRequest ToSend() => Http.Session is not null || Http.Speaker?.ProfileId == Player ? Http : Http with { Session = _session };
}
