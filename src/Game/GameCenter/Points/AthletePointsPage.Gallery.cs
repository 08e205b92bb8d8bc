/*
 * Sets up sample pages of one athlete's points, each made only when its picture's function is
 * called. All of them go through Page, which builds a weekend with a registered event, adds a
 * modifier and a config with boosters, and opens the first active slot with a fixed score.
 */
using Zarn.Events;
using Zarn.Events.Configuration;
using Zarn.EventScreens;
using Zarn.Gallery;
using Zarn.SportsData;
using Zarn.SportsData.Scores;

namespace Zarn.GameCenter.Points;

/// <summary>Pictures of an athlete's points: after the event, during it, and without any.</summary>
internal sealed class AthletePointsPictures : IPictures
{
    /// <summary>
    /// Used in both the line-up's activation and the score's modifier entry, so that they name the
    /// same activation.
    /// </summary>
    private const int ModifierCode = 7;

    public IEnumerable<Picture> All =>
    [
        new("live-athlete", () => Page(EventStatus.Past, PointsExample.Banks)) { AlsoLight = true },
        new("live-athlete-wide", () => Page(EventStatus.Past, PointsExample.Banks)) { Size = new(1440, 1920) },
        new("live-athlete-playing", () => Page(EventStatus.Live, PointsExample.Banks)),
        new("live-athlete-nothing", () => Page(EventStatus.Live, new CardScore { HashCode = 1 })),
        new("live-athlete-waiting", () => Page(EventStatus.Past, null)),
    ];

    /// <summary>
    /// The status decides the order of the plays: the latest comes first only while the event is
    /// live.
    /// </summary>
    private static AthletePointsPage Page(EventStatus status, CardScore? card)
    {
        EventWeekend weekend = new();
        ZarnEvent played = weekend.Add("Sunday Early", status == EventStatus.Live ? -1 : -100, status, (TeamId.GB, TeamId.NYJ))[2];
        EventWeekend.Register(played, 5, 0, 2, 1, 3, 6, 4);
        played.Lineup!.Modifiers.Add(new ModifierActivation { ModifierId = PointsExample.Catches.Id, ModifierHashCode = ModifierCode });
        EventScreenServices services = weekend.Services with
        {
            Config = new Live<EventConfig>(new EventConfig
            {
                CoachBooster = new CoachBoosterConfig { Value = 0.15f },
                FreeModifiers = new FreeModifierConfig { Modifiers = [PointsExample.Catches] },
            }),
        };
        // A null card gives no score at all, so the page shows its waiting lamps; a card without
        // plays gives a score, and so the empty state at once.
        return new AthletePointsPage(played, played.Lineup.ActiveSlots[0], new Live<DeckScore?>(card is null ? null : new EventDeckScoreData
        {
            TotalScore = card.TotalScore,
            CardScores = [card],
            ModifierScores = [new ModifierScores { CardHashCode = 1, ModifierHashCode = ModifierCode, Action = ScoreAction.Reception, StopQuarter = "3" }],
        }), services);
    }
}
