using Zarn.Events;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens.Summary;

/// <summary>Why points were earned.</summary>
public enum PointSource
{
    /// <summary>The athlete's own action.</summary>
    Fantasy,

    /// <summary>The booster of the card.</summary>
    CardBooster,

    /// <summary>The coach booster, for the whole play.</summary>
    CoachBooster,

    /// <summary>A modifier.</summary>
    Modifier,
}

/// <summary>A line below a play: points and their reason.</summary>
/// <param name="Source">The reason.</param>
/// <param name="Points">The points.</param>
/// <param name="Action">The action that earned them; null for the coach booster, which covers all actions.</param>
/// <param name="ModifierId">The modifier that added them; null for other reasons, or when the line-up doesn't know it.</param>
public sealed record PointLine(PointSource Source, float Points, StatsScores? Action = null, Guid? ModifierId = null);

/// <summary>Turns the plays that earned a card its points into lines to show, in their order.</summary>
public static class PlayPointLines
{
    /// <summary>
    /// The plays of a quarter, each with all its actions. Plays may have the same time, because the clock stands still during a try.
    /// </summary>
    public static IReadOnlyList<IReadOnlyList<StatsScores>> GetPlays(CardScore card, int quarter)
    {
        List<List<StatsScores>> plays = [];
        foreach (StatsScores action in card.StatsScores.Where(action => action.Quarter == quarter))
        {
            if (plays is not [.., [var before, ..]] || (before.PlayId, before.QuarterRemainingSeconds) != (action.PlayId, action.QuarterRemainingSeconds))
                plays.Add([]);
            plays[^1].Add(action);
        }
        return plays;
    }

    /// <summary>The lines of a play: touchdowns, then the other actions, then the points that boosters and modifiers have added.</summary>
    /// <param name="play">The actions of the play.</param>
    /// <param name="card">The score of the card that earned them.</param>
    /// <param name="modifiers">The active modifiers, from the score.</param>
    /// <param name="activations">The same modifiers, from the line-up, which knows their ids.</param>
    public static IReadOnlyList<PointLine> GetLines(
        IReadOnlyList<StatsScores> play, CardScore card, IReadOnlyList<ModifierScores> modifiers, IReadOnlyList<ModifierActivation> activations)
    {
        StatsScores[] scored = [.. play.Where(static action => action.FantasyPoints != 0)];
        StatsScores[] actions = [.. scored.Where(IsTouchdown).Reverse(), .. scored.Where(static action => !IsTouchdown(action))];
        float coach = actions.Sum(static action => action.BoosterPoints);
        return
        [
            .. actions.Select(static action => new PointLine(PointSource.Fantasy, action.FantasyPoints, action)),
            .. actions.Where(IsBoosted).Select(static action => new PointLine(PointSource.CardBooster, action.PlayerAbilityPoints, action)),
            .. coach == 0 ? Array.Empty<PointLine>() : [new PointLine(PointSource.CoachBooster, coach)],
            .. actions.Where(static action => action.ModifierPoints != 0).Select(GetModifierLine),
        ];

        // If the modifier can't be found, its points are shown without a name, so that the lines still add up.
        PointLine GetModifierLine(StatsScores action) => new(PointSource.Modifier, action.ModifierPoints, action, modifiers
            .Where(modifier => modifier.Action == action.ActionValue && modifier.CardHashCode == card.HashCode && WasRunning(modifier, action))
            .Select(modifier => activations.FirstOrDefault(activation => activation.ModifierHashCode == modifier.ModifierHashCode)?.ModifierId)
            .FirstOrDefault(static id => id is not null));
    }

    private static bool IsTouchdown(StatsScores action) =>
        action.Action.Contains("touchdown", StringComparison.OrdinalIgnoreCase) || action.Action.Contains("TD", StringComparison.OrdinalIgnoreCase);

    private static bool WasRunning(ModifierScores modifier, StatsScores action)
    {
        int quartersLeft = GameTimeCompute.GetQuarterValue(modifier.StopQuarter) - action.Quarter;
        return quartersLeft > 0 || (quartersLeft == 0 && modifier.StopRemainingSeconds <= action.QuarterRemainingSeconds);
    }

    /// <summary>Whether the booster has added points. Less than half a percent is only a rounding error.</summary>
    private static bool IsBoosted(StatsScores action) => Math.Round(100 * action.PlayerAbilityPoints / action.FantasyPoints) != 0;
}
