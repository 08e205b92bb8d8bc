namespace Zarn.Clans.Chests;

/// <summary>How full a club's chest is.</summary>
public sealed record ClanChestProgression
{
    /// <summary>The id of the chest.</summary>
    public Guid SeasonId { get; init; }

    /// <summary>The id of the club. The league's JSON spells it like this.</summary>
    public Guid GroupdId { get; init; }

    public Guid SpaceId { get; init; }

    /// <summary>The last tier reached.</summary>
    public int CurrentTier { get; init; }

    /// <summary>Points towards the next tier.</summary>
    public float CurrentTierProgression { get; init; }

    public float TotalProgression { get; init; }

    /// <summary>The points of each member.</summary>
    public Dictionary<Guid, ClanChestMemberProgression> Progressions { get; init; } = [];

    /// <summary>Members with their points, the best first. Without known points they stay in their order.</summary>
    public static IReadOnlyList<ClanMember> SortByScore(IReadOnlyList<ClanMember> members, ClanChestProgression? known) => known is null ? members :
    [
        .. members.Select(member => known.Progressions.GetValueOrDefault(member.ProfileId) is { } own ? member with { ChestScore = own.Progression } : member)
            .OrderByDescending(static member => member.ChestScore),
    ];
}

/// <summary>One member's points for the chest.</summary>
public sealed record ClanChestMemberProgression
{
    public float Progression { get; init; }
}
