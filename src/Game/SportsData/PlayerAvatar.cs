using Zarn.Accounts;
using Zarn.Engine.Drawing;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>The pictures that players have chosen for themselves.</summary>
public static class PlayerAvatar
{
    /// <summary>The picture of a player, to be shown in an <see cref="UI.AvatarFrame"/>.</summary>
    public static Artwork Of(ProfileData player) => AvatarCatalog.Find(player.Avatar, Color.Parse(player.AvatarBackground), TeamLooks.Find);
}
