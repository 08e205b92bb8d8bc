using Zarn.Events.Claims;
using Zarn.Online;

namespace Zarn.Events;

/// <summary>Rewards that wait for the player.</summary>
public interface IWaitingClaims : IOnlineManager
{
    /// <summary>What can be taken now, and what has been taken since it was last fetched. Both rewards of an event are there together.</summary>
    ILive<IReadOnlyList<PlayerClaim>> PlayerClaims { get; }

    /// <summary>Whether the league has told which there are.</summary>
    bool AreClaimsKnown => true;

    /// <summary>The claims of which nobody knows yet whether they were taken.</summary>
    ILive<IReadOnlySet<Guid>> OnTheirWay { get; }

    /// <summary>Asks the league what there is.</summary>
    Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken);

    /// <summary>Takes a reward. It is carried to its end, whether or not somebody waits for it.</summary>
    Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId);
}
