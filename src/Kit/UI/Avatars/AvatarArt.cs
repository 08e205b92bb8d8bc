using Zarn.UI.Football;
using Zarn.UI.Pictures;

namespace Zarn.UI.Avatars;

/// <summary>What a manager has chosen to be known by.</summary>
/// <param name="Id">By which the league may have a picture of it.</param>
/// <param name="Drawing">Our own drawing.</param>
public sealed record AvatarLook(string Id, Artwork Drawing);

/// <summary>A manager's picture. It belongs in a round place, such as an <see cref="AvatarFrame"/>: only our own drawings are round by themselves.</summary>
public sealed class AvatarArt : RemoteArt
{
    /// <summary>As wide as told.</summary>
    public AvatarArt(float width, AvatarLook? look = null) : base(width)
    {
        if (look is not null)
            Show(look);
    }

    /// <summary>Shows another one.</summary>
    public void Show(AvatarLook look) => Show(look.Id, look.Drawing);
}
