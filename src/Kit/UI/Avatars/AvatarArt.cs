using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.UI.Avatars;

/// <summary>The avatar that a manager has chosen.</summary>
/// <param name="Id">Its id, under which the league may have a picture.</param>
/// <param name="Drawing">The game's own drawing, used if the league has none.</param>
public sealed record AvatarLook(string Id, Artwork Drawing);

/// <summary>
/// A manager's avatar. Put it into a round frame such as <see cref="AvatarFrame"/>, because the league's pictures aren't cut round.
/// </summary>
public sealed class AvatarArt : RemoteArt
{
    public AvatarArt(float width, AvatarLook? look = null) : base(width)
    {
        if (look is not null)
            Show(look);
    }

    /// <summary>Shows another avatar.</summary>
    public void Show(AvatarLook look) => Show(look.Id, look.Drawing);
}
