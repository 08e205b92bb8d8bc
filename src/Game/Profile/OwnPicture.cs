using Zarn.Accounts;
using Zarn.Engine;
using Zarn.SportsData;
using Zarn.UI;
using Zarn.UI.Football;

namespace Zarn.Profile;

/// <summary>Shows the player's picture and level in the header, and opens the player's menu when it is pressed.</summary>
public sealed class OwnPicture(IProfileManager profiles, ProfileContextMenu menu) : Behaviour
{
    private const float Size = 88;

    private BalanceHeader Header => (BalanceHeader)Owner;

    /// <inheritdoc/>
    protected override void OnEnabled()
    {
        profiles.OnProfileUpdated += Show;
        Header.ProfilePressed += OpenMenu;
        if (profiles.Profile is { } player) Show(player);
    }

    /// <inheritdoc/>
    protected override void OnDisabled()
    {
        profiles.OnProfileUpdated -= Show;
        Header.ProfilePressed -= OpenMenu;
    }

    private void Show(ProfileData player) => (Header.Avatar, Header.Level) = (new Art(PlayerAvatar.Of(player), Size), (int)player.ManagerLevel);

    private void OpenMenu() => menu.Open(Header.Profile);
}
