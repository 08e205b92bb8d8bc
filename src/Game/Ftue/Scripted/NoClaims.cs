using Zarn.Events;
using Zarn.Events.Claims;
using Zarn.Online;
using Zarn.Online.Errors;

namespace Zarn.Ftue.Scripted;

/// <summary>What is won in a lesson is only its own reward, which nobody takes on these screens.</summary>
internal sealed class NoClaims : IWaitingClaims
{
    public ILive<IReadOnlyList<PlayerClaim>> PlayerClaims { get; } = new Live<IReadOnlyList<PlayerClaim>>([]);

    public ILive<IReadOnlySet<Guid>> OnTheirWay { get; } = new Live<IReadOnlySet<Guid>>(new HashSet<Guid>());

    public Task<OnlineAsyncResult<List<PlayerClaim>>> GetClaims(CancellationToken cancellationToken) =>
        Task.FromResult<OnlineAsyncResult<List<PlayerClaim>>>(new List<PlayerClaim>());

    public Task<OnlineAsyncResult<PlayerClaim>> AcceptClaim(Guid claimId) =>
        Task.FromResult<OnlineAsyncResult<PlayerClaim>>(ServiceError.CreateZarnError(FeatureCode.Claims, FeatureClaimsCode.Generic));
}
