using Zarn.Gallery;
using Zarn.UI.Avatars;
using Zarn.UI.Football;

namespace Zarn.SportsData;

/// <summary>Every team of the league in its home colours, in those of the road, and as a mascot.</summary>
internal sealed class TeamPictures : IPictures
{
    public IEnumerable<Picture> All =>
    [
        new("teams", () => new Grid
        {
            Place = Place.Fill(20),
            Columns = 8,
            Gap = 12,
            Children =
            [
                .. TeamsDatas.TeamsDatabase.Select(team => team.Look).SelectMany(look => new[]
                {
                    new Art(new AthleteFigure(new Kit(look), "12", AthleteLight.Stadium), 119),
                    new Art(new AthleteFigure(new Kit(look, OnTheRoad: true), "12", AthleteLight.Stadium), 119),
                    new Art(new TeamBadge(look), 119),
                    new Art(new TeamAvatar(look, 1), 119),
                }),
            ],
        }) { Size = new(1080, 2260) },
    ];
}
