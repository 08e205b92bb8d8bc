using Zarn.Store;

namespace Zarn.Clans.Chests;

/// <summary>A step on the way to a full chest.</summary>
public sealed record ClanChestTier
{
    /// <summary>Its place, from 1.</summary>
    public int Order { get; init; }

    /// <summary>Points that this tier takes when they differ from the chest's own.</summary>
    public int? CustomTierInterval { get; init; }

    public List<SecondaryStoreItem> Rewards { get; init; } = [];

    /// <summary>An offer that is carried out for each member, for rewards that are drawn.</summary>
    public Guid? OfferId { get; init; }
}
