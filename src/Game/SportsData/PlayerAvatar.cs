using Zarn.Accounts;
using Zarn.SportsData.Leaderboards;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>The pictures that players have chosen for themselves, to be shown in an <see cref="UI.AvatarFrame"/>.</summary>
public static class PlayerAvatar
{
    /// <summary>The picture of a player.</summary>
    public static Artwork Of(ProfileData player) => Find(player.Avatar, player.AvatarBackground);

    /// <summary>The picture of a manager in a ranking.</summary>
    public static Artwork Of(LeaderBoardScore manager) => Find(manager.PlayerAvatar, manager.PlayerAvatarBackground);

    private static Artwork Find(string avatar, string ground) => AvatarCatalog.Find(avatar, Color.Parse(ground), TeamLooks.Find);
}
