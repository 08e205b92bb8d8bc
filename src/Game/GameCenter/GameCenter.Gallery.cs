using Zarn.Engine;
using Zarn.Gallery;
using Zarn.GameCenter.Result;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.UI.Overlays;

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
        new("game-centre-cut-off", () => Page(new GameExample((TeamId.GB, TeamId.NYJ)) { IsCutOff = true })),
        new("game-centre-half-time", () => Page(With(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2, Team = TeamId.GB, Opponent = TeamId.NYJ }))),
        new("game-centre-medal", () => Page(GameExample.SecondQuarter(), out _last)) { Then = static (_, _) => _last!.Earn(60, 22.8f, 9.4f, 14.08f, 8.6f) },
        new("game-centre-touchdown", () => Page(GameExample.SecondQuarter(), out _last)) { Then = static (_, _) => _last!.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true) },
        new("live-result", () => Result(GameExample.SecondQuarter())) { Then = static (stage, page) => Skip(stage, page), AlsoLight = true },
    ];

    private static GameExample? _last;

    private static GameCenterPage Page(GameExample example, out GameExample shown) => Page(shown = example);

    private static GameExample With(PlayData play)
    {
        GameExample example = GameExample.SecondQuarter();
        example.Happen(play);
        return example;
    }

    private static ResultPage Result(GameExample example) => new(new WatchedEvent(example.Event, example.Services), example.Game, new PlayData { AwayScore = 17, HomeScore = 27 });

    private static void Skip(Stage stage, Element page)
    {
        page.Find<Blocker>()!.Tapped!();
        for (int i = 0; i < 200; i++) stage.Step(TimeSpan.FromMilliseconds(20));
    }

    private static GameCenterPage Page(GameExample example) => new(example.Event, example.Services);

    private static GameExample RedZone()
    {
        GameExample example = GameExample.SecondQuarter();
        example.Pass(12, 20, TeamId.NYJ, 1, 10);
        return example;
    }
}
