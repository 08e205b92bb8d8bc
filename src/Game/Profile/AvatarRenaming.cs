using Zarn.Accounts;
using Zarn.UI.Avatars;

namespace Zarn.Profile;

/// <summary>
/// Replaces the old name of the player's picture in the league by its present id. This happens in the background: the old name is understood too,
/// and after a failure the next start tries again.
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
