/*
 * Translates ability names into scoring actions through a fixed table, which AppliedModifier uses
 * for its first boost.
 */
using Zarn.League.Football;

namespace Zarn.League.Lineups;

/// <summary>Finds the action of the points table that an ability strengthens.</summary>
internal static class ModifierActions
{
    /// <summary>
    /// Names must match exactly, including case. An unlisted one gives None instead of an error.
    /// </summary>
    public static ScoreAction Of(string ability) => ability switch
    {
        "PassingYards" => ScoreAction.PassingYards,
        "PassingTouchdown" => ScoreAction.PassingTouchdown,
        "RushingYards" => ScoreAction.RushingYards,
        "RushingTouchdown" => ScoreAction.RushingTouchdown,
        "ReceivingYards" => ScoreAction.ReceivingYards,
        "Reception" => ScoreAction.Reception,
        "ReceivingTouchdown" => ScoreAction.ReceivingTouchdown,
        "FieldGoals" => ScoreAction.FtueFieldGoalMade,
        _ => ScoreAction.None,
    };
}
