using System.Text.Json.Serialization;
using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.Events.Claims;

/// <summary>A reward that the league holds until the player takes it.</summary>
public sealed record PlayerClaim
{
    public Guid ClaimId { get; init; }

    public ClaimState State { get; init; }

    /// <summary>What the league made the claim for; there is one claim for each.</summary>
    public string CorrelationKey { get; init; } = "";

    public PlayerClaimObj? Obj { get; init; }

    /// <summary>The event that it was won in, with all that is known of the result; absent for other rewards.</summary>
    [JsonIgnore]
    public ClaimEventMetadata? Event { get; init; }

    /// <summary>An offer that is carried out with the claim.</summary>
    public Guid? OfferId { get; init; }

    public List<SecondaryStoreItem> Items { get; init; } = [];

    /// <summary>What was given, once the claim is accepted.</summary>
    public PlayerClaimTransaction? Transaction { get; init; }

    public DateTime CreatedAt { get; init; }

    /// <summary>The same claim, however it stands.</summary>
    public bool Equals(PlayerClaim? other) => other?.ClaimId == ClaimId;

    public override int GetHashCode() => ClaimId.GetHashCode();
}

/// <summary>What has become of a claim.</summary>
public enum ClaimState
{
    Pending = 0,
    Accepted = 1,
    Declined = 2,
    Expired = 3,
}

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

/// <summary>What an accepted claim has given.</summary>
public sealed record PlayerClaimTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}

/// <summary>The player's answer to a claim.</summary>
public sealed record ClaimStateUpdateRequest(
    [property: JsonPropertyName("spaceId")] Guid SpaceId,
    [property: JsonPropertyName("state")] string State)
{
    public const string Accepted = "accepted";
    public const string Declined = "declined";
}

/// <summary>The league's word on a claim that was answered.</summary>
public sealed record UpdatedPlayerClaim
{
    public Guid ClaimId { get; init; }

    public Guid SpaceId { get; init; }

    public ClaimState State { get; init; }

    public PlayerClaimTransaction? Transaction { get; init; }

    public DateTime LastModifiedAt { get; init; }
}
