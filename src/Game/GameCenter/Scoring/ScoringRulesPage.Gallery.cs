/*
 * Supplies a picture of the scoring rules without a line-up, so both boosters count as left and
 * 600 seconds show as 10 minutes.
 */
using Zarn.Events.Configuration;
using Zarn.Gallery;

namespace Zarn.GameCenter.Scoring;

internal sealed class ScoringRulesPictures : IPictures
{
    public IEnumerable<Picture> All => [new("live-scoring", Quarterbacks) { AlsoLight = true }];

    private static ScoringRulesPage Quarterbacks() =>
        new(new Live<EventConfig>(new EventConfig { CoachBooster = new() { Value = 0.15f, Duration = 600, NumberOfActivation = 2 } }));
}
