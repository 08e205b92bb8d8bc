using Zarn.Online.Http;
using Zarn.Online.Retries;
using Zarn.Online.Sdk;

namespace Zarn.Online.Requests;

/// <summary>A request on its way, with the player who has asked and how patient it is.</summary>
internal sealed record QueuedRequest(ZarnHttpRequest Http, RetryPolicy Policy)
{
    private readonly Session? _session = Http.Speaker?.Session;

    /// <summary>
    /// A write that nobody answers may have been done or not, so it is asked again, under its own key, until somebody answers or its time is
    /// up. But whoever hears of silences asks again by himself.
    /// </summary>
    public RetryPolicy Policy { get; } = Http.ReportsSilence ? Policy with { RetryCount = 0 } : Policy with { OutlastsSilence = Http.IsWrite };

    /// <summary>The player who asks; empty before sign-in.</summary>
    public Guid Player => _session?.ProfileId ?? Guid.Empty;

    /// <summary>Whether the player who asks has lost the session since, so that the league would refuse.</summary>
    public bool NeedsRenewal =>
        Http is { Access: RequestAccess.Player, EndsSession: false, Session: null } && Http.Speaker is { HasValidSession: false } speaker && Player != Guid.Empty && speaker.ProfileId == Player;

    /// <summary>What to send now: with the newest ticket of the player who asked, never with that of somebody who has signed in since.</summary>
    public ZarnHttpRequest ToSend() => Http.Session is not null || Http.Speaker?.ProfileId == Player ? Http : Http with { Session = _session };
}
