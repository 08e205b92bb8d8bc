namespace Zarn.Online.Sdk;

/// <summary>A player's progress in a season.</summary>
public sealed record SeasonProgression
{
    public Guid SeasonId { get; init; }

    public uint CurrentSeasonRepetition { get; init; }

    /// <summary>The progress in the whole season.</summary>
    public int Progression { get; init; }

    /// <summary>The progress within the current tier.</summary>
    public int TierProgression { get; init; }

    public bool PremiumTrackUnlocked { get; init; }

    public uint LastTierFreeBanked { get; init; }

    public DateTime? LastTierFreeBankedAt { get; init; }

    public uint LastTierPremiumBanked { get; init; }

    public DateTime? LastTierPremiumBankedAt { get; init; }

    public uint LastTierRepetition { get; init; }

    public DateTime? LastModifiedAt { get; init; }
}
