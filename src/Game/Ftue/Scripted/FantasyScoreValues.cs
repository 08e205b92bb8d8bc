using Zarn.SportsData.Scores;
using Zarn.Store.Cards;

using static Zarn.SportsData.Scores.ScoreCalculatorStatType;

namespace Zarn.Ftue.Scripted;

/// <summary>One number for each statistic that earns points: its points, or the factor by which a card or a modifier changes them.</summary>
internal sealed class FantasyScoreValues(Func<ScoreCalculatorStatType, double> valueOf)
{
    private readonly EnumMapper<ScoreCalculatorStatType, double> _values = new(valueOf);

    /// <summary>The points for one unit of each statistic. For a yard that is a fraction.</summary>
    public static FantasyScoreValues Points { get; } = new(static type => (double)ScoreTypeUITypeMap.Rules[type].Points / Math.Max(1, ScoreTypeUITypeMap.Rules[type].Yardage));

    public double this[ScoreCalculatorStatType type] => _values[type];

    /// <summary>The factors of some abilities; 0 for statistics that they don't change.</summary>
    public static FantasyScoreValues Of(IReadOnlyList<Ability> abilities) =>
        new(type => abilities.LastOrDefault(ability => Helps(ability.Name, type))?.Value ?? 0);

    private static bool Helps(AbilityType ability, ScoreCalculatorStatType type) => ability switch
    {
        AbilityType.PassingTouchdown => type == PassingTouchdown,
        AbilityType.ReceivingTouchdown => type == ReceivingTouchdowns,
        AbilityType.RushingTouchdown => type == RushingTouchdown,
        AbilityType.RushingYards => type == RushingYards,
        AbilityType.PassingYards => type == PassingYards,
        AbilityType.ReceivingYards => type == ReceivingYards,
        AbilityType.Reception or AbilityType.Receptions => type == Receptions,
        AbilityType.FieldGoals => type is FieldGoalsLess19 or FieldGoalsLess29 or FieldGoalsLess39 or FieldGoalsLess49 or FieldGoalsMore50 or FieldGoalMissed,
        _ => false,
    };
}
