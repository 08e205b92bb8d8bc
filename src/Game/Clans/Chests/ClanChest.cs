namespace Zarn.Clans.Chests;

/// <summary>The chest that a club fills together: rewards for all members, tier by tier.</summary>
public sealed record ClanChest
{
    public Guid Id { get; init; }

    /// <summary>Points count from here.</summary>
    public DateTime ApplicabilityStartsAt { get; init; }

    /// <summary>Points count until here.</summary>
    public DateTime? ApplicabilityEndsAt { get; init; }

    public DateTime VisibilityStartsAt { get; init; }

    public DateTime? VisibilityEndsAt { get; init; }

    public DateTime? BankingEndsAt { get; init; }

    /// <summary>Points that a tier takes unless it says otherwise.</summary>
    public int TierInterval { get; init; }

    public List<ClanChestTier> Tiers { get; init; } = [];

    /// <summary>The tiers in the order in which they are reached.</summary>
    public List<ClanChestTier> GetSortedTiers() => [.. Tiers.OrderBy(tier => tier.Order)];

    /// <summary>Points from an empty chest to the end of a tier, counted from 0.</summary>
    public int GetRequiresPoint(int clanChestIndex) => PointsOf(GetSortedTiers().Take(clanChestIndex + 1));

    /// <summary>Points that fill the chest.</summary>
    public int GetFinalProgression() => PointsOf(Tiers);

    private int PointsOf(IEnumerable<ClanChestTier> tiers) => tiers.Sum(tier => tier.CustomTierInterval ?? TierInterval);
}
