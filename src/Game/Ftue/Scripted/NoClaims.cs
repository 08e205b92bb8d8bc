/*
 * Answers the screens' questions about waiting rewards with lists that stay empty, so that they
 * can run in a lesson without asking the league.
 */
using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Ftue.Scripted;

/// <summary>An empty list of rewards: a lesson's own reward is taken on another screen.</summary>
internal sealed class NoClaims : IWaitingClaims
{
    public ILive<IReadOnlyList<PlayerClaim>> PlayerClaims { get; } = new Live<IReadOnlyList<PlayerClaim>>([]);

    public ILive<IReadOnlySet<Guid>> OnTheirWay { get; } = new Live<IReadOnlySet<Guid>>(new HashSet<Guid>());

    public Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<List<PlayerClaim>>>(new List<PlayerClaim>());

    /// <summary>
    /// With no claims in the list there is nothing to accept, so each id gets the same generic
    /// error.
    /// </summary>
    public Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId) =>
        Task.FromResult<OnlineAsyncResult<PlayerClaim>>(ServiceError.CreateZarnError(FeatureCode.Claims, FeatureClaimsCode.Generic));
}
