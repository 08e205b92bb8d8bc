using System.Diagnostics.CodeAnalysis;

namespace Zarn.Clans;

/// <summary>Whether the player is in a club, and in which. As long as the league hasn't told, neither is known.</summary>
/// <param name="IsKnown">Whether it has told.</param>
/// <param name="Clan">The club; absent when the player is in none.</param>
public sealed record OwnClan(bool IsKnown, ClanData? Clan)
{
    public static readonly OwnClan Unknown = new(false, null);

    public static readonly OwnClan None = new(true, null);

    [MemberNotNullWhen(true, nameof(Clan))]
    public bool IsMember => Clan is not null;

    /// <summary>Whether the player may found or join one.</summary>
    public bool IsWithout => IsKnown && Clan is null;

    public static OwnClan Of(ClanData clan) => new(true, clan);

    public bool IsCaptain(Guid profileId) => Clan?.OwnerId == profileId;

    /// <summary>Whether nothing in it differs.</summary>
    public bool IsSame(OwnClan other) => IsKnown == other.IsKnown
        && (Clan is null || other.Clan is null ? Clan == other.Clan : Clan with { Members = other.Clan.Members } == other.Clan && Clan.Members.SequenceEqual(other.Clan.Members));
}
