using Zarn.Engine;
using Zarn.Gallery;
using Zarn.SportsData;

namespace Zarn.GameCenter;

/// <summary>A game that one watches, and the moments in it.</summary>
internal sealed class GameCenterPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    public IEnumerable<Picture> All =>
    [
        new("game-centre", () => Page(GameExample.SecondQuarter())) { AlsoLight = true },
        new("game-centre-wide", () => Page(GameExample.SecondQuarter())) { Size = _wide },
        new("game-centre-before", () => Page(new GameExample((TeamId.GB, TeamId.NYJ)))),
        new("game-centre-red-zone", () => Page(RedZone())),
        new("game-centre-several", () => Page(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)))),
    ];

    private static GameCenterPage Page(GameExample example) => new(example.Event, example.Services);

    private static GameExample RedZone()
    {
        GameExample example = GameExample.SecondQuarter();
        example.Pass(12, 20, TeamId.NYJ, 1, 10);
        return example;
    }
}
