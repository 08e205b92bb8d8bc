/*
 * Builds sample pages of the game centre, as still pictures in All and as short moving strips in
 * Strips. Each entry holds a function that makes its page when called, and often a step that then
 * acts on it, such as a tap or a new play. The builders below compose the plays, and GameExample
 * puts them into a game. A step that needs the example behind its page finds it in the static
 * _last, which the page's function sets, so that function has to run before the step.
 */
using Zarn.Gallery;
using Zarn.GameCenter.Games;
using Zarn.GameCenter.Result;
using Zarn.SportsData;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Schedules;
using Zarn.UI.Overlays;
using Zarn.UI.Tabs;

namespace Zarn.GameCenter;

/// <summary>Pictures of a watched game, and of its great moments.</summary>
internal sealed class GameCenterPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// Each read makes new entries, but no page is built until an entry's function is called. Where
    /// a play is wrapped in With, it has happened before the page exists, so the page opens on it;
    /// the strips let it happen on an open page instead.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("game-centre", () => Page(GameExample.SecondQuarter())) { AlsoLight = true },
        new("game-centre-wide", () => Page(GameExample.SecondQuarter())) { Size = _wide },
        new("game-centre-opens", () => Page(new GameExample((TeamId.GB, TeamId.NYJ)))),
        new("game-centre-opens-several", () => Page(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)))) { AlsoLight = true },
        new("game-centre-opens-many", () => Page(GamesAtOnce(13))),
        new("game-centre-opens-eight-wide", () => Page(GamesAtOnce(8))) { Size = _wide },
        new("game-centre-before", () => Page(new GameExample((TeamId.GB, TeamId.NYJ)))) { Then = static (stage, page) => Skip(stage, page) },
        new("game-centre-red-zone", () => Page(RedZone())),
        new("game-centre-several", () => Page(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)))) { Then = static (stage, page) => Skip(stage, page) },
        new("game-centre-cut-off", () => Page(new GameExample((TeamId.GB, TeamId.NYJ)) { IsCutOff = new(true) })) { Then = static (stage, page) => Skip(stage, page) },
        new("game-centre-half-time", () => Page(With(new PlayData { PlayType = KtzPlayType.EndQuarter, Quarter = 2, Team = TeamId.GB, Opponent = TeamId.NYJ }))),
        new("game-centre-added-foul", () => Page(With(LateHit()))),
        new("game-centre-medal", () => Page(GameExample.SecondQuarter(), out _last)) { Then = static (_, _) => _last!.Earn(60, 22.8f, 9.4f, 14.08f, 8.6f) },
        new("game-centre-tv-break", () => Page(With(new PlayData { PlayType = KtzPlayType.Timeout, Description = "Official timeout.", Team = TeamId.GB, Opponent = TeamId.NYJ }))),
        new("game-centre-time-out", () => Page(With(Timeout()))) { AlsoLight = true },
        new("game-centre-sack", () => Page(With(Sack()))),
        new("game-centre-after-sack", () => Page(AfterSack())),
        new("game-centre-after-fumble", () => Page(AfterFumble())),
        new("live-events", () => Page(GameExample.SecondQuarter().WithOtherEvents())) { Then = static (_, page) => page.Find<ScreenBar>()!.FindAll<ButtonBase>().First(static one => one is not IconButton).Click(), AlsoLight = true },
        new("live-games", () => Games(GameExample.SecondQuarter().InAWeekOfGames())) { AlsoLight = true },
        new("live-games-wide", () => Games(GameExample.SecondQuarter().InAWeekOfGames())) { Size = _wide },
        new("live-games-none", () => NoGames(GameExample.SecondQuarter())),
        new("live-games-incoming", () => NoGames(GameExample.Special())),
        new("live-games-upcoming", () => Games(GameExample.SecondQuarter().InAWeekOfGames())) { Then = static (_, page) => Choose(page, 1), AlsoLight = true },
        new("live-games-upcoming-none", () => NoGames(GameExample.SecondQuarter())) { Then = static (_, page) => Choose(page, 1) },
        new("live-games-completed", () => Games(GameExample.SecondQuarter().InAWeekOfGames())) { Then = static (_, page) => Choose(page, 2), AlsoLight = true },
        new("live-games-completed-none", () => NoGames(GameExample.SecondQuarter())) { Then = static (_, page) => Choose(page, 2) },
        new("live-field", () => Field(GameExample.SecondQuarter().InAWeekOfGames())) { AlsoLight = true },
        new("live-field-wide", () => Field(GameExample.SecondQuarter())) { Size = _wide },
        new("live-result", () => Result(GameExample.SecondQuarter())) { Then = static (stage, page) => Skip(stage, page), AlsoLight = true },
        new("live-result-reward", () => Result(GameExample.SecondQuarter().Rewarded())) { Then = static (stage, page) => Skip(stage, page) },
    ];

    /// <summary>
    /// The second function sets off what the strip shows, and Seconds has to leave time for it to
    /// finish. The kick-offs differ in their quarter because PlayBanners knows a kick-off banner
    /// only for quarters 1 and 3. The touchdown pass covers 28 yards from the 28, exactly the way
    /// to the goal line.
    /// </summary>
    public IEnumerable<Strip> Strips =>
    [
        new("game-centre-new-play", () => Page(GameExample.SecondQuarter(), out _last), static (_, _) => _last!.Pass(12, 28, TeamId.NYJ, 1, 10)) { Seconds = 2.4f },
        new("game-centre-penalty", () => Page(GameExample.SecondQuarter(), out _last), static (_, _) => _last!.Happen(Foul())) { Seconds = 4.6f },
        new("game-centre-kick-off", () => Page(GameExample.SecondQuarter(), out _last), static (_, _) => _last!.Happen(Kickoff(quarter: 3, Line(StatType.KickoffYards, TeamId.GB, 60), Line(StatType.KickoffReturnYards, TeamId.NYJ, 22)))) { Seconds = 4 },
        new("game-centre-touchback", () => Page(GameExample.SecondQuarter(), out _last), static (_, _) => _last!.Happen(Kickoff(quarter: 2, Line(StatType.KickoffYardsTouchback, TeamId.GB, 65)))) { Seconds = 3.2f },
        .. new Strip("several-games", OverlayPictures.Menu, static (hand, _) => hand.Press(hand.Stage.Root.Find<PressToEnd>()!))
        {
            // Opens a page over three games first, so that the menu has several games behind it
            // when the button is pressed.
            Before = static (_, _) => Pages.Open(Page(GamesAtOnce(3))),
            Seconds = 0.4f,
        }.InAllShapes(),
        new("live-touchdown", () => Page(GameExample.SecondQuarter(), out _last), static (_, _) => _last!.Pass(28, 28, TeamId.NYJ, 1, 10, scores: true)) { Seconds = 5.2f, Rows = 3, HasLights = true },
        new("live-splash", () => new Element { Place = Place.Fill() }, static (_, stage) => stage.Children = [Result(GameExample.SecondQuarter())]) { Seconds = 4, HasLights = true },
    ];

    /// <summary>
    /// The example behind the page made last. Entries share it, and each function that uses it
    /// overwrites it, so a step must run before another such page is made.
    /// </summary>
    private static GameExample? _last;

    /// <summary>
    /// Assigns the example to the out parameter and builds the page from the same object, so that
    /// plays added later through _last reach the game the page shows.
    /// </summary>
    private static GameCenterPage Page(GameExample example, out GameExample shown) => Page(shown = example);

    /// <summary>An event that has just begun, over so many games.</summary>
    private static GameExample GamesAtOnce(int count) => new([.. Enumerable.Range(0, count).Select(static game => (TeamId.ARI + 2 * game, TeamId.ARI + 2 * game + 1))]);

    /// <summary>
    /// The play is added to the second-quarter example and becomes its newest, the one PlaysOnField
    /// starts from.
    /// </summary>
    private static GameExample With(PlayData play)
    {
        GameExample example = GameExample.SecondQuarter();
        example.Happen(play);
        return example;
    }

    /// <summary>
    /// GB kicks from its own 35, with 65 yards to the end zone. A kick of 60 yards and a return of
    /// 22 leave the ball 27 yards from the receivers' goal line; a touchback of 65 reaches that
    /// line, so its curve is drawn into the end zone. The lines must keep this order, since the
    /// return begins where the kick ends.
    /// </summary>
    private static PlayData Kickoff(int quarter, params PlayStats[] lines) => new()
    {
        PlayType = KtzPlayType.FreeKick,
        PlaySubType = KtzPlaySubType.Kickoff,
        Quarter = quarter,
        Team = TeamId.GB,
        Opponent = TeamId.NYJ,
        YardLine = 35,
        YardLineTerritory = TeamId.GB,
        YardsToEndZone = 65,
        PlayStats = lines,
    };

    /// <summary>
    /// The yards can be left out for lines that have none, such as an incomplete pass or a
    /// time-out.
    /// </summary>
    private static PlayStats Line(StatType type, TeamId team, int yards = 0) => new() { Type = type, Team = team, Yards = yards };

    /// <summary>
    /// The loss is written three times and has to agree: -10 as the play's gain, a positive 10 in
    /// the statistics line, which PlayCurves negates, and the text "10" in the penalty.
    /// </summary>
    private static PlayData Foul() => AtThe28(
        KtzPlayType.PlayFromScrimmage, -10, Line(StatType.PenaltyYards, TeamId.GB, 10),
        new Penalties { PenaltyType = "Holding", Status = "Accepted", Team = "GB", PenaltyClubCode = "GB", Yards = "10" });

    /// <summary>
    /// The team's time-out line makes the difference to the television break above: with it,
    /// PlayBanners finds a time-out banner and names the team.
    /// </summary>
    private static PlayData Timeout() => AtThe28(KtzPlayType.Timeout, 0, Line(StatType.TeamTimeout, TeamId.GB));

    /// <summary>
    /// Here the line itself is negative, unlike that of a foul, because PlayCurves takes the yards
    /// of a sack as they are.
    /// </summary>
    private static PlayData Sack() => AtThe28(KtzPlayType.PlayFromScrimmage, -9, Line(StatType.SackYardsOffense, TeamId.GB, -9));

    /// <summary>A play on first and ten.</summary>
    private static PlayData AtThe28(KtzPlayType type, int gained, PlayStats line, params Penalties[] fouls) => new()
    {
        PlayType = type,
        Team = TeamId.GB,
        Opponent = TeamId.NYJ,
        Down = 1,
        Distance = 10,
        YardLine = 28,
        YardLineTerritory = TeamId.NYJ,
        YardsToEndZone = 28,
        YardsGained = gained,
        PlayStats = [line],
        Penalties = fouls,
    };

    /// <summary>
    /// The numbers follow from each other: a loss of 9 yards on first and ten at the 28 leads to
    /// second and 19 at the 37, where the pass starts. The time-out between them doesn't move the
    /// ball.
    /// </summary>
    private static GameExample AfterSack()
    {
        GameExample example = With(Sack());
        example.Happen(Timeout());
        example.Pass(12, 37, TeamId.NYJ, 2, 19);
        return example;
    }

    /// <summary>An incomplete pass, a fumble that the team has recovered itself, and a catch.</summary>
    private static GameExample AfterFumble()
    {
        GameExample example = new((TeamId.GB, TeamId.NYJ));
        // No yards are gained, so the fumble that follows starts from the 28 as well.
        example.Happen(AtThe28(KtzPlayType.PlayFromScrimmage, 0, Line(StatType.PassIncomplete, TeamId.GB)));
        PlayData fumble = AtThe28(KtzPlayType.PlayFromScrimmage, 10, Line(StatType.RushingYards, TeamId.GB, 4));
        // The order matters: the fumble icon goes on the curve drawn last, which must be the run.
        // The run of 4 yards ends at the 24, and the recovery adds a second curve of 6 to the 18.
        // Together they make the 10 yards given as the gain, and the next pass starts there on a
        // first down.
        fumble.PlayStats = [.. fumble.PlayStats!, Line(StatType.FumbleForced, TeamId.GB), Line(StatType.OwnRecoveringBall, TeamId.GB, 6)];
        example.Happen(fumble);
        example.Pass(6, 18, TeamId.NYJ, 1, 10);
        return example;
    }

    /// <summary>
    /// A run that counts, with a foul by the defence on top. The run goes from the 28 to the 24,
    /// and the 12 penalty yards against NYJ carry the ball on to the 12. As the play is a rush,
    /// PlayBanners reaches its last case, which shows the penalty only if it was accepted.
    /// </summary>
    private static PlayData LateHit() => new()
    {
        PlayType = KtzPlayType.PlayFromScrimmage,
        PlaySubType = KtzPlaySubType.Rush,
        Team = TeamId.GB,
        Opponent = TeamId.NYJ,
        Down = 3,
        Distance = 8,
        YardLine = 28,
        YardLineTerritory = TeamId.NYJ,
        YardsToEndZone = 28,
        YardsGained = 4,
        PlayStats = [Line(StatType.RushingYards, TeamId.GB, 4), Line(StatType.PenaltyYards, TeamId.NYJ, 12)],
        Penalties = [new Penalties { PenaltyType = "Unnecessary Roughness", PenaltyDescription = "UNR Unnecessary Roughness", Status = "Accepted", Team = "NYJ", PenaltyClubCode = "NYJ", Yards = "12" }],
    };

    private static GamesPage Games(GameExample example) => new(example.Event, example.Services);

    /// <summary>
    /// The copy of the services gets a new schedule manager without the example's games, while the
    /// example keeps its own.
    /// </summary>
    private static GamesPage NoGames(GameExample example) => new(example.Event, example.Services with { Games = new GameplayScheduleManager() });

    /// <summary>
    /// Tabs count from 0; the pictures use 1 for upcoming and 2 for completed games. A page without
    /// tabs makes this throw.
    /// </summary>
    private static void Choose(Element page, int tab) => page.Find<SegmentedTabs>()!.Choose(tab);

    private static FieldPage Field(GameExample example) => new(example.Game, example.Services);

    /// <summary>
    /// The splash gets its score from a bare play that holds nothing but 17 to 27, not from the
    /// plays of the example.
    /// </summary>
    private static ResultPage Result(GameExample example) => new(new WatchedEvent(example.Event, example.Services), ResultPage.MakeSplash(example.Game, new PlayData { AwayScore = 17, HomeScore = 27 }));

    /// <summary>
    /// Taps the opening away and lets 200 steps of 20 ms pass, 4 seconds of the stage's time, so
    /// that the picture shows the page at rest. It throws if the page has no blocker or nothing
    /// listens to its tap.
    /// </summary>
    private static void Skip(Stage stage, Element page)
    {
        page.Find<Blocker>()!.Tapped!();
        for (int i = 0; i < 200; i++)
            stage.Step(TimeSpan.FromMilliseconds(20));
    }

    private static GameCenterPage Page(GameExample example) => new(example.Event, example.Services);

    /// <summary>
    /// A pass of 12 yards from the 20 leaves 8 to the goal line, which puts the next play in the
    /// red zone.
    /// </summary>
    private static GameExample RedZone()
    {
        GameExample example = GameExample.SecondQuarter();
        example.Pass(12, 20, TeamId.NYJ, 1, 10);
        return example;
    }
}
