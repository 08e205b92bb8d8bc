namespace Zarn.Clans;

/// <summary>The player's own club.</summary>
public sealed record ClanData : ClanBase
{
    public DateTime CreatedAt { get; init; }

    public DateTime LastModifiedAt { get; init; }

    /// <summary>Rises with every change of the club.</summary>
    public uint Revision { get; init; }
}
