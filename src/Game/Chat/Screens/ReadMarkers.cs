using System.Globalization;
using Zarn.Accounts;
using Zarn.SportsData;
using Zarn.UI.Avatars;

namespace Zarn.Chat.Screens;

/// <summary>The members who have read up to a message: at most six faces, and the number of the rest.</summary>
internal sealed class ReadMarkers : Row
{
    private const int MostShown = 6;
    private const float AvatarSize = 40;

    public ReadMarkers(IReadOnlyCollection<ProfileData> readers)
    {
        Gap = 8;
        Children = [.. readers.Take(MostShown).Select(static reader => new AvatarFrame(AvatarSize, new AvatarArt(AvatarSize, PlayerAvatar.Of(reader))))];
        if (readers.Count > MostShown)
            Children.Add(new Label(string.Create(CultureInfo.InvariantCulture, $"+{readers.Count - MostShown}"), TextStyle.Small, Palette.TextDiamond3));
    }
}
