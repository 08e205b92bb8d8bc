namespace Zarn.Events.Claims;

/// <summary>The league's word on a claim that was answered.</summary>
public sealed record UpdatedPlayerClaim
{
    public Guid ClaimId { get; init; }

    public Guid SpaceId { get; init; }

    public ClaimState State { get; init; }

    public PlayerClaimTransaction? Transaction { get; init; }

    public DateTime LastModifiedAt { get; init; }
}
