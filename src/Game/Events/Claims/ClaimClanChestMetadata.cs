namespace Zarn.Events.Claims;

/// <summary>The tier of the club's chest that a reward comes from.</summary>
public sealed record ClaimClanChestMetadata : IClaimMetadata
{
    public int Tier { get; init; }

    /// <summary>The chest.</summary>
    public Guid SeasonId { get; init; }

    /// <summary>The club.</summary>
    public Guid GroupId { get; init; }
}
