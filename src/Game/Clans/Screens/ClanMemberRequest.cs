using Material.Icons;
using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;

namespace Zarn.Clans.Screens;

/// <summary>Makes the rows of managers who want to join the player's club or have just done so.</summary>
internal static class ClanMemberRequest
{
    private const float Picture = 96, SmallPicture = 72, SmallHeight = 112, ButtonSide = 96, ButtonGap = 16;

    /// <summary>The row of a manager. Those without a known profile have one too.</summary>
    /// <param name="services">Know the player's own level.</param>
    /// <param name="manager">The manager's id.</param>
    /// <param name="profile">Their profile, if it is known.</param>
    /// <param name="isSmall">Whether the row is for a popup.</param>
    public static ListRow Make(ClanServices services, Guid manager, ProfileData? profile, bool isSmall = false)
    {
        ListRow row = new(GetName(profile), Texts.Level_Level(ClanMemberEntry.GetLevel(services, manager, profile)))
        {
            Picture = MakePicture(profile, isSmall ? SmallPicture : Picture),
            Margin = isSmall ? 0 : ListRow.SideMargin,
        };
        if (isSmall)
            row.Height = SmallHeight;
        return row;
    }

    /// <summary>The same row with buttons to accept and decline. After a press both are disabled.</summary>
    public static ListRow MakeAsking(ClanServices services, Guid manager, ProfileData? profile)
    {
        IconButton decline = MakeButton(MaterialIconKind.Close, Texts.Button_Decline, null, () => JoinRequestAnswers.Decline(services, manager));
        IconButton accept = MakeButton(MaterialIconKind.CheckBold, Texts.Button_Accept, Palette.Positive, () => JoinRequestAnswers.Accept(services, manager));
        ListRow row = Make(services, manager, profile);
        row.Right = [new Row { Gap = ButtonGap, Children = [decline, accept] }];
        row.Follow(services.Clans.OnTheirWay, known => decline.Interactable = accept.Interactable = !known.Contains(manager));
        return row;
    }

    public static TextData GetName(ProfileData? profile) => TextData.Literal(string.IsNullOrEmpty(profile?.Name) ? "–" : profile.Name);

    public static AvatarFrame MakePicture(ProfileData? profile, float size) => new(size, new AvatarArt(size, PlayerAvatar.Of(profile ?? new ProfileData())));

    private static IconButton MakeButton(MaterialIconKind icon, TextData tip, ColorSetting? color, Func<Task> press) => new(icon, IconButtonGround.Alone)
    {
        Width = ButtonSide,
        Height = ButtonSide,
        Tip = tip,
        Color = color,
        Press = () => Background.Observe(press()),
    };
}
