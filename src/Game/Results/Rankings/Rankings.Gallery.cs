/*
 * Lists the pictures, each with a function that builds a fresh example and returns its page, so no
 * picture sees another's state. Some have a second step that clicks in the finished page, to
 * scroll to the player's row or to open a manager's sheet.
 */
using Zarn.Gallery;
using Zarn.GameCenter;

namespace Zarn.Results.Rankings;

/// <summary>Pictures of a ranking during and after the game, and without an answer of the league; and of a line-up in it.</summary>
internal sealed class RankingPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// The default ranking has 8412 managers, so Own = 8411 is the last row. The delay of an hour
    /// keeps a page waiting. Row 4 is the player's by default, so its sheet has no report button.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("live-ranking", () => Live().Page) { AlsoLight = true },
        new("live-ranking-wide", () => Live().Page) { Size = _wide },
        new("live-ranking-own", () => new RankingExample(Ended()) { Own = 1311 }.Fitting().Page) { Then = static (stage, page) => FindOwn(stage, page), AlsoLight = true },
        new("live-ranking-official", () => new RankingExample(Ended()) { Own = 8411, IsLive = false }.Page),
        new("live-ranking-not-in-it", () => new RankingExample(GameExample.SecondQuarter()) { Own = null }.Page),
        new("live-ranking-waiting", () => new RankingExample(GameExample.SecondQuarter()) { Latency = TimeSpan.FromHours(1) }.Page),
        new("live-ranking-failed", () => new RankingExample(GameExample.SecondQuarter()) { Fails = true }.Page),
        new("live-inspector", () => Live().Page) { Then = static (stage, page) => Inspect(page, 0), AlsoLight = true },
        new("live-inspector-own", () => Live().Page) { Then = static (stage, page) => Inspect(page, 4) },
    ];

    private static RankingExample Live() => new RankingExample(GameExample.SecondQuarter()).Fitting();

    private static GameExample Ended()
    {
        GameExample example = GameExample.SecondQuarter();
        example.Game.Status = SportsData.Schedules.ScheduleStatus.Ended;
        // The event works out its status from its games, so it must be refreshed after the game's
        // status has changed.
        example.Event.RefreshEventStatus();
        return example;
    }

    private static void FindOwn(Stage stage, Element page)
    {
        // Lets 20 x 20 = 400 ms pass, so that the page has its answers before the click. The first
        // button in the page must be the one that leads to the player's row.
        for (int i = 0; i < 20; i++)
            stage.Step(TimeSpan.FromMilliseconds(20));
        page.FindAll<Button>().First().Click();
    }

    /// <summary>
    /// Counts the entries that exist in the page, in their order there, and throws if there are too
    /// few.
    /// </summary>
    private static void Inspect(Element page, int row) => page.FindAll<LeaderboardEntry>().ElementAt(row).Find<ListRow>()!.Click();
}
