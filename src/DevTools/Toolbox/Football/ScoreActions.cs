using Zarn.Ftue.Scripted;
using Zarn.SportsData.Scores;

namespace Zarn.DevTools.Toolbox.Football;

/// <summary>Finds the actions in a score.</summary>
public static class ScoreActions
{
    /// <summary>The action for the name of a statistic, such as "Passing Yards", in any letter case.</summary>
    public static ScoreAction GetScoreActionFromName(string name)
    {
        foreach (ScoreCalculatorStatType type in Enum.GetValues<ScoreCalculatorStatType>())
            if (type.GetStatName().Equals(name, StringComparison.OrdinalIgnoreCase))
                return type.GetAction();
        return ScoreAction.None;
    }
}
