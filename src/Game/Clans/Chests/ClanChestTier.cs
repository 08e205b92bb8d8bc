using Zarn.Store;

namespace Zarn.Clans.Chests;

/// <summary>A step on the way to a full chest.</summary>
public sealed record ClanChestTier
{
    /// <summary>Its place, from 1.</summary>
    public int Order { get; init; }

    /// <summary>How many points this tier takes; null for the chest's <see cref="ClanChest.TierInterval"/>.</summary>
    public int? CustomTierInterval { get; init; }

    public List<SecondaryStoreItem> Rewards { get; init; } = [];

    /// <summary>The offer that the league carries out for each member, when the reward is drawn at random.</summary>
    public Guid? OfferId { get; init; }
}
