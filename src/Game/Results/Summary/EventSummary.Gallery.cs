/*
 * Lists the summary's pictures and one strip that shows its folding. Most use a SummaryExample,
 * which sets how the league answers; those during the event build the summary directly on a game's
 * services through Running.
 */
using Zarn.Gallery;
using Zarn.GameCenter;
using Zarn.SportsData;

namespace Zarn.Results.Summary;

/// <summary>Pictures of the summary of an event: with swaps, without an answer of the league, and during the event.</summary>
internal sealed class EventSummaryPictures : IPictures
{
    private static readonly System.Numerics.Vector2 _wide = new(1440, 1920);

    /// <summary>
    /// The folded picture clicks the first plain button of the page, so that must stay the one that
    /// folds. Two pairings in one event make the score band list them instead of showing a score.
    /// </summary>
    public IEnumerable<Picture> All =>
    [
        new("live-summary", () => new SummaryExample().Page) { AlsoLight = true },
        new("live-summary-wide", () => new SummaryExample().Page) { Size = _wide },
        new("live-summary-folded", () => new SummaryExample().Page) { Then = static (_, page) => page.Find<PlainButton>()!.Click() },
        new("live-summary-on", () => Running(GameExample.SecondQuarter())),
        new("live-summary-several", () => Running(new GameExample((TeamId.GB, TeamId.NYJ), (TeamId.KC, TeamId.SF)))),
        new("live-summary-waiting", () => new SummaryExample { Latency = TimeSpan.FromHours(1) }.Page),
        new("live-summary-failed", () => new SummaryExample { Fails = true }.Page),
    ];

    /// <summary>
    /// Presses the same button as the folded picture, but records the movement.
    /// </summary>
    public IEnumerable<Strip> Strips => [new("live-summary-folds", () => new SummaryExample().Page, static (hand, page) => hand.Press(page.Find<PlainButton>()!))];

    private static EventSummary Running(GameExample example) => new(example.Event, example.Services);
}
