/*
 * Lays out sample posters, score plates and author pictures on one gallery page, whose elements
 * are built only when its lambda is called.
 */
using Zarn.Gallery;
using Zarn.UI.Cards;
using Zarn.UI.Football;

namespace Zarn.UI.Posters;

internal sealed class PosterPictures : IPictures
{
    /// <summary>
    /// The samples reach different branches: at 24 to 21 in "Q3" both scores are bright, while at
    /// 24 to 31 with a null quarter the 24 is faint. The author pictures take all three cases of
    /// their switch, the last one by a pennant's picture name. Posters 1000 wide with 40 on either
    /// side fill the width of 1080.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("posters", () => new Column
        {
            Place = Place.Fill(40),
            Gap = 24,
            Children =
            [
                new Art(new CardsPoster(CardExamples.Okonkwo, CardExamples.Thorne, CardExamples.Holloway), 1000),
                new Art(new GamePoster(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers), 1000),
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Art(new ScorePlate(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers, 24, 21, "Q3"), 440),
                        new Art(new ScorePlate(TeamExamples.Lightkeepers, TeamExamples.Jaywalkers, 24, 31, null), 440),
                    ],
                },
                new Row
                {
                    Gap = 24,
                    Children =
                    [
                        new Art(new AuthorPicture("zarn", Color.Rgb(0x24304F)), 160), new Art(new AuthorPicture("whistle", Color.Rgb(0x2B6658)), 160),
                        new Art(new AuthorPicture("lava-lamp", Color.Rgb(0xB995FF)), 160),
                    ],
                },
            ],
        }) { Size = new(1080, 1700) },
    ];
}
