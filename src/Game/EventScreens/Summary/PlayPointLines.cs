using Zarn.Events;
using Zarn.SportsData.Plays;
using Zarn.SportsData.Scores;

namespace Zarn.EventScreens.Summary;

/// <summary>Where points come from.</summary>
public enum PointSource
{
    /// <summary>What the athlete did.</summary>
    Fantasy,

    /// <summary>What his card adds to that.</summary>
    CardBooster,

    /// <summary>What the coach adds, for the whole play.</summary>
    CoachBooster,

    /// <summary>What a modifier adds.</summary>
    Modifier,
}

/// <summary>A line under a play: some points and what they are for.</summary>
/// <param name="Source">Where they come from.</param>
/// <param name="Points">How many.</param>
/// <param name="Action">The action they were earned with; absent for the coach, who helps with all.</param>
/// <param name="ModifierId">The modifier, for its points alone; absent when the line-up doesn't know it.</param>
public sealed record PointLine(PointSource Source, float Points, StatsScores? Action = null, Guid? ModifierId = null);

/// <summary>Chooses what is told of the plays that earned a card its points, and in which order.</summary>
public static class PlayPointLines
{
    /// <summary>The plays of a quarter, each with all its actions. The clock alone doesn't part them: it stands still during a try.</summary>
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

    /// <summary>The lines of a play: touchdowns first, then all else that he did, and after that what was added.</summary>
    /// <param name="play">The actions of the play.</param>
    /// <param name="card">Whose they are.</param>
    /// <param name="modifiers">The modifiers at work, as the score tells them.</param>
    /// <param name="activations">The same, as the line-up knows them.</param>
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

        // Without a name of their own the points are told all the same, or the lines wouldn't add up.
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

    /// <summary>Less than half a percent is what rounding has left.</summary>
    private static bool IsBoosted(StatsScores action) => Math.Round(100 * action.PlayerAbilityPoints / action.FantasyPoints) != 0;
}
