using Zarn.Events.Claims;
using Zarn.Online;

namespace Zarn.Events;

/// <summary>The player's rewards that wait to be taken.</summary>
public interface IWaitingClaims : IOnlineManager
{
    /// <summary>
    /// The rewards that can be taken, and those taken since the last fetch. If an event has two rewards, both appear at the same time.
    /// </summary>
    ILive<IReadOnlyList<PlayerClaim>> PlayerClaims { get; }

    /// <summary>Whether the league has answered yet.</summary>
    bool AreClaimsKnown => true;

    /// <summary>The claims that are being taken and that the league hasn't answered.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>Reads the rewards from the league.</summary>
    Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken);

    /// <summary>Takes a reward. This is carried to its end even if the caller doesn't wait.</summary>
    Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId);
}
