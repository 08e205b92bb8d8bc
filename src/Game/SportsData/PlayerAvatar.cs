using Zarn.Accounts;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Avatars;

namespace Zarn.SportsData;

/// <summary>Finds the picture that a player has chosen, to show it in an <see cref="AvatarArt"/>.</summary>
public static class PlayerAvatar
{
    /// <summary>The picture of a player.</summary>
    public static AvatarLook Of(ProfileData player) => Find(player.Avatar, player.AvatarBackground);

    /// <summary>The picture of a manager in a ranking.</summary>
    public static AvatarLook Of(LeaderBoardScore manager) => Find(manager.PlayerAvatar, manager.PlayerAvatarBackground);

    private static AvatarLook Find(string avatar, string ground) => new(AvatarCatalog.Recognise(avatar) ?? "", AvatarCatalog.Find(avatar, ProfileAvatarHelper.GetBackgroundColorFromString(ground), TeamLooks.Find));
}
