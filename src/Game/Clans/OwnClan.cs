using System.Diagnostics.CodeAnalysis;

namespace Zarn.Clans;

/// <summary>The player's club, or that they have none. Both are unknown until the league has answered.</summary>
/// <param name="IsKnown">Whether the league has answered.</param>
/// <param name="Clan">The club; null when the player has none.</param>
public sealed record OwnClan(bool IsKnown, ClanData? Clan)
{
    public static readonly OwnClan Unknown = new(false, null);

    public static readonly OwnClan None = new(true, null);

    [MemberNotNullWhen(true, nameof(Clan))]
    public bool IsMember => Clan is not null;

    /// <summary>Whether the player is known to have no club, so that they may found or join one.</summary>
    public bool IsWithout => IsKnown && Clan is null;

    public static OwnClan Of(ClanData clan) => new(true, clan);

    public bool IsCaptain(Guid profileId) => Clan?.OwnerId == profileId;

    /// <summary>Whether both say the same, member by member.</summary>
    public bool IsSame(OwnClan other) => IsKnown == other.IsKnown
        && (Clan is null || other.Clan is null ? Clan == other.Clan : Clan with { Members = other.Clan.Members } == other.Clan && Clan.Members.SequenceEqual(other.Clan.Members));
}
