using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;

namespace Zarn.Profile;

/// <summary>Shows the player's picture and level in the header, and opens the player's menu when it is pressed.</summary>
public sealed class OwnPicture : Behaviour
{
    private const float Size = 88;

    private readonly ProfileContextMenu _menu;

    /// <summary>Add it to a header.</summary>
    public OwnPicture(ILive<ProfileData?> player, ProfileContextMenu menu)
    {
        _menu = menu;
        Follow(player, Show);
    }

    private BalanceHeader Header => (BalanceHeader)Owner;

    protected override void OnCreated() => Header.ProfilePressed += () => _menu.Open(Header.Profile);

    private void Show(ProfileData? player)
    {
        if (player is not null)
            (Header.Avatar, Header.Level) = (new AvatarArt(Size, PlayerAvatar.Of(player)), (int)player.ManagerLevel);
    }
}
