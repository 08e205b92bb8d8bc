using Zarn.Accounts;
using Zarn.UI.Avatars;

namespace Zarn.Profile;

/// <summary>
/// Has the league keep the player's picture under its id of today where it still has an old name. Nobody needs to know: until that is done
/// the old name is understood too, and the next start tries again.
/// </summary>
internal sealed class AvatarRenaming : Behaviour
{
    private readonly ProfileServices _services;
    private bool _hasBegun;

    public AvatarRenaming(ProfileServices services)
    {
        _services = services;
        Follow(services.Player, Rename);
    }

    private void Rename(ProfileData? player)
    {
        if (_hasBegun || OldAvatarNames.Translate(player?.Avatar) is not { } avatar)
            return;
        _hasBegun = true;
        Background.Observe(_services.Save(null, avatar));
    }
}
