/*
 * Maps a statistic type, or a modifier's name in the league, to the action that a score uses, and
 * reads the amount of a statistic from an athlete's line. It keeps no state: Count and GetAction
 * take the same type, so one gives the amount and the other the action it belongs to. A type
 * without an arm counts as 0 but still gets FtueFieldGoalMade, so the action alone doesn't show
 * that something was scored. Count and the modifier names tell five distances of field goals
 * apart, while GetAction gives all five FtueFieldGoalMade. Names match exactly, case included;
 * others give None.
 */
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

using static Zarn.SportsData.Scores.ScoreCalculatorStatType;

namespace Zarn.Ftue.Scripted;

/// <summary>Counts the statistics that earn points, and finds the actions by which a score names them.</summary>
internal static class ScoredStats
{
    /// <summary>The amount of a statistic in an athlete's part of a play.</summary>
    public static int Count(this PlayerPlayStat line, ScoreCalculatorStatType type) => type switch
    {
        PassingYards => line.PassingYards,
        PassingTouchdown => line.PassingTouchdowns,
        Interception => line.PassingInterceptions,
        RushingYards => line.RushingYards,
        RushingTouchdown => line.RushingTouchdowns,
        ReceivingYards => line.ReceivingYards,
        Receptions => line.Receptions,
        ReceivingTouchdowns => line.ReceivingTouchdowns,
        TwoPointsConversion => line.TwoPointConversionPasses + line.TwoPointConversionReceptions + line.TwoPointConversionRuns + line.TwoPointConversionReturns,
        FumbleLost => line.FumblesLost,
        FumbleReturnTouchdown => line.OffensiveFumbleReturnTouchdowns,
        FieldGoalReturnTouchdowns => line.ReturnTouchdowns + line.PuntReturnTouchdowns,
        FieldGoalsLess19 => line.FieldGoalsFrom(0, 19),
        FieldGoalsLess29 => line.FieldGoalsFrom(20, 29),
        FieldGoalsLess39 => line.FieldGoalsFrom(30, 39),
        FieldGoalsLess49 => line.FieldGoalsFrom(40, 49),
        FieldGoalsMore50 => line.FieldGoalsFrom(50, int.MaxValue),
        FieldGoalMissed => line.FieldGoalsAttempted - line.FieldGoalsMade,
        ExtraPointMade => line.ExtraPointsMade,
        ExtraPointMissed => line.ExtraPointsAttempted - line.ExtraPointsMade,
        _ => 0,
    };

    /// <summary>The action that a score uses for a statistic.</summary>
    public static ScoreAction GetAction(this ScoreCalculatorStatType type) => type switch
    {
        PassingYards => ScoreAction.PassingYards,
        PassingTouchdown => ScoreAction.PassingTouchdown,
        Interception => ScoreAction.Interception,
        RushingYards => ScoreAction.RushingYards,
        RushingTouchdown => ScoreAction.RushingTouchdown,
        ReceivingYards => ScoreAction.ReceivingYards,
        Receptions => ScoreAction.Reception,
        ReceivingTouchdowns => ScoreAction.ReceivingTouchdown,
        TwoPointsConversion => ScoreAction.TwoPointsConversion,
        FumbleLost => ScoreAction.FumbleLost,
        FumbleReturnTouchdown => ScoreAction.FumbleReturnTouchdown,
        FieldGoalReturnTouchdowns => ScoreAction.FieldGoalReturnTouchdown,
        FieldGoalMissed => ScoreAction.FieldGoalMissed,
        ExtraPointMade => ScoreAction.ExtraPointMade,
        ExtraPointMissed => ScoreAction.ExtraPointMissed,
        _ => ScoreAction.FtueFieldGoalMade,
    };

    /// <summary>The action that a modifier raises, by the modifier's name in the league.</summary>
    public static ScoreAction GetActionOfModifier(string name) => name switch
    {
        "PASSING YARDS" => ScoreAction.PassingYards,
        "PASSING TOUCHDOWN" => ScoreAction.PassingTouchdown,
        "INTERCEPTION" => ScoreAction.Interception,
        "RUSHING YARDS" => ScoreAction.RushingYards,
        "RUSHING TOUCHDOWN" => ScoreAction.RushingTouchdown,
        "RECEIVING YARDS" => ScoreAction.ReceivingYards,
        "RECEPTION" => ScoreAction.Reception,
        "RECEIVING TOUCHDOWN" => ScoreAction.ReceivingTouchdown,
        "FUMBLE LOST" => ScoreAction.FumbleLost,
        "RETURN TOUCHDOWN" => ScoreAction.FieldGoalReturnTouchdown,
        "OFFENSIVE FUMBLE RETURN TOUCHDOWN" => ScoreAction.FumbleReturnTouchdown,
        "EXTRA POINT" or "EXTRA POINT MADE" => ScoreAction.ExtraPointMade,
        "MISSED EXTRA POINT" => ScoreAction.ExtraPointMissed,
        "FIELD GOALS LESS 19" => ScoreAction.FieldGoalMade_0_19,
        "FIELD GOALS LESS 29" => ScoreAction.FieldGoalMade_20_29,
        "FIELD GOALS LESS 39" => ScoreAction.FieldGoalMade_30_39,
        "FIELD GOALS LESS 49" => ScoreAction.FieldGoalMade_40_49,
        "FIELD GOALS MORE 50" => ScoreAction.FieldGoalMade_50_plus,
        "MISSED FIELD GOAL" => ScoreAction.FieldGoalMissed,
        "TWO POINTS CONVERSION" => ScoreAction.TwoPointsConversion,
        "FIELD GOALS" => ScoreAction.FtueFieldGoalMade,
        _ => ScoreAction.None,
    };

    /// <summary>
    /// Both ends are included, so the five ranges that Count asks for (0 to 19, 20 to 29, 30 to 39,
    /// 40 to 49, and 50 upwards) neither overlap nor leave a gap. With FieldGoalsYards 43 and
    /// FieldGoalsMade 1, the range 40 to 49 gives 1 and the other four give 0. The line has a
    /// single yardage, so its whole count of made goals goes to the range of that figure. With no
    /// goal made the result is 0 at any yardage. If one bound moves, its neighbour must move too,
    /// or a goal would count twice or not at all.
    /// </summary>
    private static int FieldGoalsFrom(this PlayerPlayStat line, int nearest, int farthest) =>
        line.FieldGoalsYards >= nearest && line.FieldGoalsYards <= farthest ? line.FieldGoalsMade : 0;
}
