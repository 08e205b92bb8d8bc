using Zarn.League.Storage;

namespace Zarn.League.Clans;

/// <summary>A club of managers. Code and wire call it a clan, so that nobody takes it for a professional club.</summary>
internal sealed record Clan
{
    public const int MostMembers = 10;

    public required Guid Id { get; init; }

    /// <summary>The captain.</summary>
    public required Guid OwnerId { get; init; }
    public required ClanEdit Face { get; init; }

    /// <summary>The founder's language, such as "en".</summary>
    public required string Language { get; init; }
    public required DateTime CreatedAt { get; init; }
    public required DateTime LastModifiedAt { get; init; }

    /// <summary>Rises with every change.</summary>
    public int Revision { get; init; } = 1;

    public static Clan Read(Row row) => new()
    {
        Id = row.Id(0),
        OwnerId = row.Id(1),
        Face = new ClanEdit(row.Text(2), row.Text(3), row.Text(4), row.Text(5), row.Bool(6), (ClanPrivacy)row.Int(7)),
        Language = row.Text(8),
        CreatedAt = row.Time(9),
        LastModifiedAt = row.Time(10),
        Revision = row.Int(11),
    };
}

/// <summary>What a captain decides about the club.</summary>
/// <param name="BackgroundColor">RRGGBB.</param>
internal sealed record ClanEdit(
    string Name = "", string Description = "", string Logo = "", string BackgroundColor = "", bool DisplayNamePlate = false, ClanPrivacy? PrivacyType = null);

/// <summary>How managers can join a club.</summary>
internal enum ClanPrivacy
{
    /// <summary>Everybody can join at once.</summary>
    Public,

    /// <summary>Everybody can ask; the captain decides.</summary>
    Private,

    /// <summary>Only with an invitation or a code.</summary>
    Closed,
}

internal sealed record ClanMember(Guid ProfileId, DateTime AddedAt);
