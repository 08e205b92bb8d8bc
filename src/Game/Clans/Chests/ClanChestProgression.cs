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

    /// <summary>Members with what they have put in, whoever has put in most first; as they are as long as nobody knows.</summary>
    public static IReadOnlyList<ClanMember> SortByScore(IReadOnlyList<ClanMember> members, ClanChestProgression? known) => known is null ? members :
    [
        .. members.Select(member => known.Progressions.GetValueOrDefault(member.ProfileId) is { } own ? member with { ChestScore = own.Progression } : member)
            .OrderByDescending(static member => member.ChestScore),
    ];
}

/// <summary>What one member has put into the chest.</summary>
public sealed record ClanChestMemberProgression
{
    public float Progression { get; init; }
}
