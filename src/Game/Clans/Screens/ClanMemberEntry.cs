using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>Makes the rows of a club's members, to which each screen adds its own details.</summary>
internal static class ClanMemberEntry
{
    /// <summary>The row of a member with their rank. Members without a known profile have one too.</summary>
    /// <param name="services">Know which member is the player.</param>
    /// <param name="clan">The club.</param>
    /// <param name="member">The member's id.</param>
    /// <param name="profile">Their profile, if it is known.</param>
    /// <param name="rank">Their rank, from 1.</param>
    /// <param name="years">The age of the player's own club, for the badge of its captain.</param>
    /// <param name="press">What a press does; without it the row isn't a button.</param>
    public static PlaceRow Make(ClanServices services, ClanBase clan, Guid member, ProfileData? profile, int rank, int years = 0, Action? press = null) => new()
    {
        Press = press,
        Rank = rank,
        Avatar = PlayerAvatar.Of(profile ?? new ProfileData()),
        Title = TextData.Literal(string.IsNullOrEmpty(profile?.Name) ? "–" : profile.Name),
        Mark = member == clan.OwnerId ? new CaptainMark(years) : null,
        IsOwn = services.Clans.IsSelf(member),
    };

    /// <summary>A manager's level; "–" while it is unknown.</summary>
    public static TextData GetLevel(ClanServices services, Guid member, ProfileData? profile)
    {
        uint level = (services.Clans.IsSelf(member) ? services.OwnLevel() : null) ?? profile?.ManagerLevel ?? 0;
        return level > 0 ? TextData.Value(level) : TextData.Literal("–");
    }
}
