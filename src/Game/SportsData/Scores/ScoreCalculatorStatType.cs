/*
 * Lists the statistics that score and gives each the English name under which
 * ScoreLocalizationHelper finds its translation. GetStatName reads the name from one static
 * mapper, which a switch over the members defines. The names are lookup keys, so a changed
 * spelling here needs the same change in that helper's dictionary; otherwise players see the
 * English name.
 */
namespace Zarn.SportsData.Scores;

/// <summary>The statistics that bring or cost points.</summary>
public enum ScoreCalculatorStatType
{
    PassingYards = 0,
    PassingTouchdown = 1,
    Interception = 2,
    RushingYards = 3,
    RushingTouchdown = 4,
    ReceivingYards = 5,
    Receptions = 6,
    ReceivingTouchdowns = 7,
    TwoPointsConversion = 8,
    /// <summary>
    /// This and FumbleReturnTouchdown have the same numbers in ScoreAction, but that doesn't hold
    /// for the whole enum: FieldGoalMissed is 17 here and 19 there.
    /// </summary>
    FumbleLost = 9,
    FumbleReturnTouchdown = 10,
    FieldGoalReturnTouchdowns = 11,
    FieldGoalsLess19 = 12,
    /// <summary>
    /// The name of this range is "Field Goal Made 19-29", while the text that the helper shows for
    /// it is FieldGoal_20_29. The next two ranges differ in the same way.
    /// </summary>
    FieldGoalsLess29 = 13,
    FieldGoalsLess39 = 14,
    FieldGoalsLess49 = 15,
    FieldGoalsMore50 = 16,
    FieldGoalMissed = 17,
    ExtraPointMade = 18,
    ExtraPointMissed = 19,
}

/// <summary>The league's names for them.</summary>
public static class ScoreCalculatorStatTypeExtensions
{
    /// <summary>
    /// Interception and Receptions have no arm of their own. They reach the last one, where
    /// ToString gives the member's name, and that is exactly the key in ScoreLocalizationHelper.
    /// Renaming either member therefore changes its string too, and a new member whose name needs
    /// spaces must get an arm.
    /// </summary>
    private static readonly EnumMapper<ScoreCalculatorStatType, string> _names = new(type => type switch
    {
        ScoreCalculatorStatType.PassingYards => "Passing Yards",
        ScoreCalculatorStatType.PassingTouchdown => "Passing Touchdown",
        ScoreCalculatorStatType.RushingYards => "Rushing Yards",
        ScoreCalculatorStatType.RushingTouchdown => "Rushing Touchdown",
        ScoreCalculatorStatType.ReceivingYards => "Receiving Yards",
        ScoreCalculatorStatType.ReceivingTouchdowns => "Receiving Touchdowns",
        ScoreCalculatorStatType.TwoPointsConversion => "Two points conversion",
        ScoreCalculatorStatType.FumbleLost => "Fumble Lost",
        ScoreCalculatorStatType.FumbleReturnTouchdown => "Fumble Return Touchdown",
        ScoreCalculatorStatType.FieldGoalReturnTouchdowns => "Field Goal Return Touchdowns",
        ScoreCalculatorStatType.FieldGoalsLess19 => "Field Goal Made 0-19",
        ScoreCalculatorStatType.FieldGoalsLess29 => "Field Goal Made 19-29",
        ScoreCalculatorStatType.FieldGoalsLess39 => "Field Goal Made 29-39",
        ScoreCalculatorStatType.FieldGoalsLess49 => "Field Goal Made 39-49",
        ScoreCalculatorStatType.FieldGoalsMore50 => "Field Goal Made >49",
        ScoreCalculatorStatType.FieldGoalMissed => "Field Goal Missed",
        ScoreCalculatorStatType.ExtraPointMade => "Extra Point Made",
        ScoreCalculatorStatType.ExtraPointMissed => "Extra Point Missed",
        _ => type.ToString(),
    });

    /// <summary>"Passing Yards", as in the actions of a score. Players read <see cref="ScoreLocalizationHelper"/>.</summary>
    public static string GetStatName(this ScoreCalculatorStatType type) => _names[type];
}
