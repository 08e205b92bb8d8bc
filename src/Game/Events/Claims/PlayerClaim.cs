using System.Text.Json.Serialization;
using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.Events.Claims;

/// <summary>A reward that the league holds until the player takes it.</summary>
public sealed record PlayerClaim
{
    public Guid ClaimId { get; init; }

    public ClaimState State { get; init; }

    /// <summary>The reason for the claim, by which the league avoids making it twice.</summary>
    public string CorrelationKey { get; init; } = "";

    public PlayerClaimObj? Obj { get; init; }

    /// <summary>The event in which it was won, with the player's result; null for other rewards.</summary>
    [JsonIgnore]
    public ClaimEventMetadata? Event { get; init; }

    /// <summary>An offer that the league carries out when the claim is accepted.</summary>
    public Guid? OfferId { get; init; }

    public List<SecondaryStoreItem> Items { get; init; } = [];

    /// <summary>What the player has received; null until the claim is accepted.</summary>
    public PlayerClaimTransaction? Transaction { get; init; }

    public DateTime CreatedAt { get; init; }

    /// <summary>Two objects are the same claim if their ids are equal, whatever their state.</summary>
    public bool Equals(PlayerClaim? other) => other?.ClaimId == ClaimId;

    public override int GetHashCode() => ClaimId.GetHashCode();
}

/// <summary>Whether a claim was taken.</summary>
public enum ClaimState
{
    Pending = 0,
    Accepted = 1,
    Declined = 2,
    Expired = 3,
}

/// <summary>A page of the player's claims.</summary>
public sealed record PlayerClaimList
{
    public List<PlayerClaim> Claims { get; init; } = [];

    /// <summary>The claims from these sources, in their order.</summary>
    public static IEnumerable<PlayerClaim> BySource(IEnumerable<PlayerClaim> claims, params ClaimSource[] sourceTypes) =>
        claims.Where(claim => claim.Obj is { } about && sourceTypes.Contains(about.Source));

    /// <summary>The claims that were won in an event.</summary>
    public static IEnumerable<PlayerClaim> ByEvent(IEnumerable<PlayerClaim> claims, Guid eventId) => claims.Where(claim => claim.Event?.EventId == eventId);
}

/// <summary>What the player has received for an accepted claim.</summary>
public sealed record PlayerClaimTransaction
{
    public Guid TransactionId { get; init; }

    public List<InventoryItem> Items { get; init; } = [];
}

/// <summary>The request to accept a claim.</summary>
public sealed record ClaimStateUpdateRequest(
    [property: JsonPropertyName("spaceId")] Guid SpaceId,
    [property: JsonPropertyName("state")] string State)
{
    public const string Accepted = "accepted";
    public const string Declined = "declined";
}

/// <summary>The league's answer to that request.</summary>
public sealed record UpdatedPlayerClaim
{
    public Guid ClaimId { get; init; }

    public Guid SpaceId { get; init; }

    public ClaimState State { get; init; }

    public PlayerClaimTransaction? Transaction { get; init; }

    public DateTime LastModifiedAt { get; init; }
}
