using Material.Icons;
using Zarn.SportsData;
using Zarn.UI.Pennants;

namespace Zarn.Clans;

/// <summary>How a club is shown on all screens: its pennant and its texts.</summary>
internal static class ClanLooks
{
    /// <summary>The club's pennant. It is white when the colour is unreadable.</summary>
    public static PennantLook GetPennant(this ClanBase clan) => new(clan.Logo, ProfileAvatarHelper.GetBackgroundColorFromString(clan.BackgroundColor));

    /// <summary>The pennant of the player's own club if a manager is a member of it; null for all others.</summary>
    public static PennantLook? GetPennantOf(this OwnClan own, Guid manager) =>
        own.Clan is { } clan && clan.Members.Exists(member => member.ProfileId == manager) ? clan.GetPennant() : null;

    /// <summary>Who may join, in a word or two.</summary>
    public static TextData GetLabel(this ClanPrivacyType privacy) => privacy switch
    {
        ClanPrivacyType.Public => Texts.Club_Public_Label,
        ClanPrivacyType.Private => Texts.Club_Private_Label,
        _ => Texts.Club_InvitationOnly_Label,
    };

    /// <summary>Who may join, in a sentence.</summary>
    public static TextData GetExplanation(this ClanPrivacyType privacy) => privacy switch
    {
        ClanPrivacyType.Public => Texts.Club_Access_Public,
        ClanPrivacyType.Private => Texts.Club_Access_Private,
        _ => Texts.Club_Access_Closed,
    };

    public static MaterialIconKind GetIcon(this ClanPrivacyType privacy) => privacy switch
    {
        ClanPrivacyType.Public => MaterialIconKind.Earth,
        ClanPrivacyType.Private => MaterialIconKind.Lock,
        _ => MaterialIconKind.EmailOutline,
    };

    /// <summary>The club's age in full years, by the league's clock.</summary>
    public static int GetYears(this ClanData clan) => Math.Max(0, (int)((TimeUtils.ServerTime() - clan.CreatedAt).TotalDays / 365));
}
