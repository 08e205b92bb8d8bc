using Zarn.League.Football;

namespace Zarn.League.Lineups;

/// <summary>Which line of the points table an ability belongs to.</summary>
internal static class ModifierActions
{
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
