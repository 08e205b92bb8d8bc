using System.Text.Json.Serialization;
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
