namespace Zarn.Events.Claims;

/// <summary>A page of rewards that wait for the player.</summary>
public sealed record PlayerClaimList
{
    public List<PlayerClaim> Claims { get; init; } = [];

    /// <summary>Those claims that come from one of the sources, in their order.</summary>
    public static IEnumerable<PlayerClaim> BySource(IEnumerable<PlayerClaim> claims, params ClaimSource[] sourceTypes) =>
        claims.Where(claim => claim.Obj is { } about && sourceTypes.Contains(about.Source));

    /// <summary>Those that were won in an event.</summary>
    public static IEnumerable<PlayerClaim> ByEvent(IEnumerable<PlayerClaim> claims, Guid eventId) => claims.Where(claim => claim.Event?.EventId == eventId);
}
