namespace Zarn.Clans;

/// <summary>A club as everybody sees it.</summary>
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
