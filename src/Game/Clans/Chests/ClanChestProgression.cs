namespace Zarn.Clans.Chests;

/// <summary>How full a club's chest is.</summary>
public sealed record ClanChestProgression
{
    /// <summary>The chest.</summary>
    public Guid SeasonId { get; init; }

    /// <summary>The club. The league spells it so.</summary>
    public Guid GroupdId { get; init; }

    public Guid SpaceId { get; init; }

    /// <summary>The last tier reached.</summary>
    public int CurrentTier { get; init; }

    /// <summary>Points in the tier begun.</summary>
    public float CurrentTierProgression { get; init; }

    public float TotalProgression { get; init; }

    /// <summary>What each member has put in.</summary>
    public Dictionary<Guid, ClanChestMemberProgression> Progressions { get; init; } = [];
}

/// <summary>What one member has put into the chest.</summary>
public sealed record ClanChestMemberProgression
{
    public float Progression { get; init; }
}
