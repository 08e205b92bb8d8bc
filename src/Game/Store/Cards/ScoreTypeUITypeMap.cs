using Zarn.SportsData.Scores;

using static Zarn.SportsData.Scores.ScoreCalculatorStatType;

namespace Zarn.Store.Cards;

/// <summary>The scoring rules as players read them.</summary>
public static class ScoreTypeUITypeMap
{
    private static readonly ScoreCalculatorStatType[] _anybody = [TwoPointsConversion, FieldGoalReturnTouchdowns, FumbleReturnTouchdown, FumbleLost];

    private static readonly EnumMapper<CardPosition, ScoreCalculatorStatType[]> _positions = new(position => position switch
    {
        CardPosition.QB => [PassingTouchdown, PassingYards, Interception, RushingTouchdown, RushingYards, TwoPointsConversion, FumbleReturnTouchdown, FumbleLost],
        CardPosition.RB => [RushingTouchdown, RushingYards, ReceivingTouchdowns, ReceivingYards, Receptions, .. _anybody],
        CardPosition.WR or CardPosition.TE => [ReceivingTouchdowns, ReceivingYards, Receptions, RushingTouchdown, RushingYards, .. _anybody],
        CardPosition.K =>
            [FieldGoalsMore50, FieldGoalsLess49, FieldGoalsLess39, FieldGoalsLess29, FieldGoalsLess19, FieldGoalMissed, ExtraPointMade, ExtraPointMissed],
        _ => [],
    });

    /// <summary>The points for each statistic.</summary>
    public static EnumMapper<ScoreCalculatorStatType, ScoreTypeUIData> Rules { get; } = new(type =>
    {
        (int points, int yardage) = type switch
        {
            PassingYards => (1, 25),
            RushingYards or ReceivingYards => (1, 10),
            PassingTouchdown or FieldGoalsLess49 => (4, 0),
            FieldGoalsMore50 => (5, 0),
            FieldGoalsLess19 or FieldGoalsLess29 or FieldGoalsLess39 => (3, 0),
            TwoPointsConversion => (2, 0),
            Receptions or ExtraPointMade => (1, 0),
            Interception => (-1, 0),
            FumbleLost or FieldGoalMissed or ExtraPointMissed => (-2, 0),
            _ => (6, 0),
        };
        return new ScoreTypeUIData(ScoreLocalizationHelper.GetActionName(type.GetStatName()), points, yardage);
    });

    /// <summary>The rule for a statistic that a score names, such as "Passing Yards"; null for other names.</summary>
    public static ScoreTypeUIData? GetScoreTypeDataFromModifierName(string modifierName)
    {
        foreach (ScoreCalculatorStatType type in Enum.GetValues<ScoreCalculatorStatType>())
        {
            if (type.GetStatName() == modifierName)
                return Rules[type];
        }
        return null;
    }

    /// <summary>The rules that matter for a position, the most important first.</summary>
    public static IEnumerable<ScoreTypeUIData> RulesFor(CardPosition position) => _positions[position].Select(type => Rules[type]);
}

/// <summary>A scoring rule: this many points for this many yards, or for each time if the yardage is 0.</summary>
public sealed record ScoreTypeUIData(TextData Description, int Points, int Yardage);
