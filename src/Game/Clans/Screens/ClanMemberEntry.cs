using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;
using Zarn.UI.Pennants;

namespace Zarn.Clans.Screens;

/// <summary>Members of a club as rows, to which each screen adds what it tells of them.</summary>
internal static class ClanMemberEntry
{
    /// <summary>A member with the place among the others. Whoever nobody knows anything of has a row all the same.</summary>
    /// <param name="services">Who the player is.</param>
    /// <param name="clan">The club.</param>
    /// <param name="member">Who it is.</param>
    /// <param name="profile">What one knows of them.</param>
    /// <param name="rank">The place, from 1.</param>
    /// <param name="years">How old the player's own club is, which its captain may show.</param>
    /// <param name="press">What a press does; without it the row only tells.</param>
    public static PlaceRow Make(ClanServices services, ClanBase clan, Guid member, ProfileData? profile, int rank, int years = 0, Action? press = null) => new()
    {
        Press = press,
        Rank = rank,
        Avatar = PlayerAvatar.Of(profile ?? new ProfileData()),
        Title = TextData.Literal(string.IsNullOrEmpty(profile?.Name) ? "–" : profile.Name),
        Mark = member == clan.OwnerId ? new CaptainMark(years) : null,
        IsOwn = services.Clans.IsSelf(member),
    };

    /// <summary>A manager's level; "–" while nobody knows it.</summary>
    public static TextData GetLevel(ClanServices services, Guid member, ProfileData? profile)
    {
        uint level = (services.Clans.IsSelf(member) ? services.OwnLevel() : null) ?? profile?.ManagerLevel ?? 0;
        return level > 0 ? TextData.Value(level) : TextData.Literal("–");
    }
}
