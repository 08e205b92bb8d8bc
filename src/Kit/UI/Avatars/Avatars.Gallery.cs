/*
 * Shows the avatars together in one gallery picture: the things in the colours of several teams,
 * the faces, and seven things again at a small size.
 */
using Zarn.Gallery;
using Zarn.UI.Football;
using Zarn.UI.Pennants;

namespace Zarn.UI.Avatars;

internal sealed class AvatarPictures : IPictures
{
    /// <summary>
    /// The groups fill whole rows of seven: 14, 14, 7 and 7. Seven cells of 124 with six gaps of 20
    /// take 988 of the 1000 between the margins.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("avatars", () => new Grid
        {
            Place = Place.Fill(40),
            Columns = 7,
            Gap = 20,
            Children =
            [
                .. AvatarThing.All.Select((_, i) => new Art(new TeamAvatar(TeamExamples.Lightkeepers, i + 1), 124)),
                .. AvatarThing.All.Select((_, i) => new Art(new TeamAvatar(i % 2 == 0 ? TeamExamples.Kites : TeamExamples.Pitmasters, i + 1), 124)),
                .. Enumerable.Range(1, FaceAvatar.Count).Select(i => new Art(new FaceAvatar(i, PennantCatalog.Cloths[i][0].Mix(Color.Rgb(0), 0.5f)), 124)),
                .. Enumerable.Range(1, 7).Select(i => new Art(new TeamAvatar(TeamExamples.Trolleys, i), 56)),
            ],
        }) { Size = new(1080, 1000) },
    ];
}
