namespace Zarn.Clans.Chests;

/// <summary>The chest that a club fills together: rewards for all members, tier by tier.</summary>
public sealed record ClanChest
{
    public Guid Id { get; init; }

    /// <summary>Points earned from this time on count.</summary>
    public DateTime ApplicabilityStartsAt { get; init; }

    /// <summary>Points earned until this time count.</summary>
    public DateTime? ApplicabilityEndsAt { get; init; }

    public DateTime VisibilityStartsAt { get; init; }

    public DateTime? VisibilityEndsAt { get; init; }

    public DateTime? BankingEndsAt { get; init; }

    /// <summary>How many points a tier takes, unless it has a number of its own.</summary>
    public int TierInterval { get; init; }

    public List<ClanChestTier> Tiers { get; init; } = [];

    /// <summary>The tiers in the order in which they are reached.</summary>
    public List<ClanChestTier> GetSortedTiers() => [.. Tiers.OrderBy(tier => tier.Order)];

    /// <summary>The points that a club needs in all to reach a tier, by its index from 0.</summary>
    public int GetRequiresPoint(int clanChestIndex) => PointsOf(GetSortedTiers().Take(clanChestIndex + 1));

    /// <summary>The points that fill the whole chest.</summary>
    public int GetFinalProgression() => PointsOf(Tiers);

    private int PointsOf(IEnumerable<ClanChestTier> tiers) => tiers.Sum(tier => tier.CustomTierInterval ?? TierInterval);
}
