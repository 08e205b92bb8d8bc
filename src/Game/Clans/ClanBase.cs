namespace Zarn.Clans;

/// <summary>A club as every manager sees it.</summary>
public record ClanBase
{
    public Guid Id { get; init; }

    /// <summary>The captain's profile.</summary>
    public Guid OwnerId { get; init; }

    public string Name { get; init; } = "";

    public string Description { get; init; } = "";

    public string Logo { get; init; } = "";

    /// <summary>RRGGBB in capitals, without "#".</summary>
    public string BackgroundColor { get; init; } = "";

    public bool DisplayNamePlate { get; init; }

    public ClanPrivacyType PrivacyType { get; init; }

    public List<ClanMember> Members { get; init; } = [];
}

/// <summary>The player's own club, with what only its members see.</summary>
public sealed record ClanData : ClanBase
{
    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    /// <summary>Rises with every change of the club.</summary>
    public uint Revision { get; init; }
}

/// <summary>A manager in a club.</summary>
public sealed record ClanMember
{
    public Guid ProfileId { get; init; }

    public DateTime AddedAt { get; init; }

    /// <summary>The points that the manager has earned for the club's chest.</summary>
    public float ChestScore { get; init; }
}
