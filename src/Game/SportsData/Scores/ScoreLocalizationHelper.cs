/*
 * Turns the English action name of a StatsScores row into a text for the player, with the yards
 * added where the action is counted in them. GetActionWithYards gets the name from GetActionName
 * and the unit from GetUnit, and both the number and the unit come from GetBasicScoreInformation.
 * An unknown action passes through as literal text instead of failing.
 */
using System.Collections.Frozen;

namespace Zarn.SportsData.Scores;

/// <summary>The names of scoring actions in the player's language. The league sends them in English.</summary>
public static class ScoreLocalizationHelper
{
    /// <summary>
    /// Keys are compared exactly, including case and spaces, so "Two points conversion" must keep
    /// its small letters. They cover every name that GetStatName returns. The table is built once
    /// and holds TextData, not finished strings.
    /// </summary>
    private static readonly FrozenDictionary<string, TextData> _actions = new Dictionary<string, TextData>
    {
        ["Passing Yards"] = Texts.Generic_PlayerAbility_PassingYards,
        ["Passing Touchdown"] = Texts.Generic_PlayerAbility_PassingTouchdown,
        ["Interception"] = Texts.Generic_PlayerAbility_Interception,
        ["Rushing Yards"] = Texts.Generic_PlayerAbility_RushingYards,
        ["Rushing Touchdown"] = Texts.Generic_PlayerAbility_RushingTouchdown,
        ["Receiving Yards"] = Texts.Generic_PlayerAbility_ReceivingYards,
        ["Receptions"] = Texts.Generic_PlayerAbility_Reception,
        ["Receiving Touchdowns"] = Texts.Generic_PlayerAbility_ReceivingTouchdown,
        ["Two points conversion"] = Texts.Generic_PlayerAbility_2PointConversion,
        ["Fumble Lost"] = Texts.Generic_PlayerAbility_FumbleLost,
        ["Fumble Return Touchdown"] = Texts.Generic_PlayerAbility_OffensiveFumble,
        ["Field Goal Return Touchdowns"] = Texts.Generic_PlayerAbility_ReturnTouchdown,
        ["Field Goal Made 0-19"] = Texts.Generic_PlayerAbility_FieldGoal_0_19,
        ["Field Goal Made 19-29"] = Texts.Generic_PlayerAbility_FieldGoal_20_29,
        ["Field Goal Made 29-39"] = Texts.Generic_PlayerAbility_FieldGoal_30_39,
        ["Field Goal Made 39-49"] = Texts.Generic_PlayerAbility_FieldGoal_40_49,
        ["Field Goal Made >49"] = Texts.Generic_PlayerAbility_FieldGoal_50Plus,
        ["Field Goal Missed"] = Texts.Generic_PlayerAbility_MissedFieldGoal,
        ["Extra Point Made"] = Texts.Generic_PlayerAbility_ExtraPoint,
        ["Extra Point Missed"] = Texts.Generic_PlayerAbility_MissedExtraPoint,
    }.ToFrozenDictionary();

    /// <summary>"Receiving yards". An action that this version doesn't know keeps its English name.</summary>
    public static TextData GetActionName(string action) => _actions.TryGetValue(action, out TextData name) ? name : TextData.Literal(action);

    /// <summary>"Receiving yards (14 yards)", for actions that are counted in yards.</summary>
    public static TextData GetActionWithYards(StatsScores score)
    {
        // An unknown action comes back here in English and still gets its yards below if its name
        // ends that way.
        TextData name = GetActionName(score.Action);
        // The test reads the league's English name, not the translated one, so it works the same
        // in every language; it is case-sensitive. The quantity loses its fraction before the unit
        // is chosen: "14.6" gives 14 and the plural, "1.9" gives 1 and the singular. A missing or
        // unreadable quantity counts as 0, which takes the plural.
        return score.Action.EndsWith("Yards", StringComparison.Ordinal)
            ? Texts.Points_StatWithYards(name, score.GetBasicScoreInformation(), GetUnit(score))
            : name;
    }

    /// <summary>"yard" or "yards", depending on the quantity.</summary>
    public static TextData GetUnit(StatsScores score) =>
        score.GetBasicScoreInformation() is 1 or -1 ? Texts.Generic_MesureUnitSingular : Texts.Generic_MesureUnit;
}
