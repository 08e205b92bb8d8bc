/*
 * Turns the stat lines of a play into fantasy points. `Score` goes through the lines, `Earned`
 * maps the type of each to rules and quantities, and `Add` merges what one athlete earned by the
 * same rule. Points are multiplied out only when `FantasyPoints` is read. No state is kept between
 * calls, so whoever sums up a game has to pass its plays through `Play.WithoutCorrected` first, or
 * a corrected play counts twice.
 */
namespace Zarn.League.Football;

/// <summary>Works out the fantasy points of plays.</summary>
public static class Scoring
{
    /// <summary>
    /// The quantity of a yardage rule is the yards themselves: 25 passing yards give 25 × 0.04 = 1
    /// point, and lost yards take points away.
    /// </summary>
    private static readonly ScoringRule _passingYards = new("Passing Yards", 0.04, ScoreAction.PassingYards, "PassingYards");
    private static readonly ScoringRule _passingTouchdown = new("Passing Touchdown", 4, ScoreAction.PassingTouchdown, "PassingTouchdown");
    private static readonly ScoringRule _interception = new("Interception", -1, ScoreAction.Interception);
    private static readonly ScoringRule _rushingYards = new("Rushing Yards", 0.1, ScoreAction.RushingYards, "RushingYards");
    private static readonly ScoringRule _rushingTouchdown = new("Rushing Touchdown", 6, ScoreAction.RushingTouchdown, "RushingTouchdown");
    private static readonly ScoringRule _receivingYards = new("Receiving Yards", 0.1, ScoreAction.ReceivingYards, "ReceivingYards");
    private static readonly ScoringRule _receptions = new("Receptions", 1, ScoreAction.Reception, "Reception");
    private static readonly ScoringRule _receivingTouchdowns = new("Receiving Touchdowns", 6, ScoreAction.ReceivingTouchdown, "ReceivingTouchdown");
    private static readonly ScoringRule _twoPoints = new("Two points conversion", 2, ScoreAction.TwoPointsConversion);
    private static readonly ScoringRule _fumbleLost = new("Fumble Lost", -2, ScoreAction.FumbleLost);
    private static readonly ScoringRule _fumbleReturnTouchdown = new("Fumble Return Touchdown", 6, ScoreAction.FumbleReturnTouchdown);
    /// <summary>
    /// Earned by touchdowns on punt and kick-off returns.
    /// </summary>
    private static readonly ScoringRule _returnTouchdowns = new("Field Goal Return Touchdowns", 6, ScoreAction.FieldGoalReturnTouchdown);
    /// <summary>
    /// Blocked kicks fall under this rule too. The quantity is 1, so the distance makes no
    /// difference.
    /// </summary>
    private static readonly ScoringRule _fieldGoalMissed = new("Field Goal Missed", -2, ScoreAction.FieldGoalMissed);
    private static readonly ScoringRule _extraPointMade = new("Extra Point Made", 1, ScoreAction.ExtraPointMade);
    private static readonly ScoringRule _extraPointMissed = new("Extra Point Missed", -2, ScoreAction.ExtraPointMissed);

    /// <summary>The rules for field goals, each with the yards below which it counts.</summary>
    private static readonly (int Below, ScoringRule Rule)[] _fieldGoals =
    [
        (20, FieldGoal("Field Goal Made 0-19", 3)),
        (30, FieldGoal("Field Goal Made 19-29", 3)),
        (40, FieldGoal("Field Goal Made 29-39", 3)),
        (50, FieldGoal("Field Goal Made 39-49", 4)),
        (int.MaxValue, FieldGoal("Field Goal Made >49", 5)),
    ];

    /// <summary>All points of a play: at most one entry for each athlete and action, and none that is worth nothing.</summary>
    public static IReadOnlyList<ScoredAction> Score(Play play)
    {
        List<ScoredAction> scored = [];
        foreach (PlayStat line in play.PlayStats)
        {
            // Lines of a whole team carry no athlete id, and points belong to athletes only.
            if (line.AthleteId is not { } athlete)
                continue;
            foreach ((ScoringRule rule, int quantity) in Earned(line))
                Add(scored, new ScoredAction(athlete, rule, quantity));
        }
        return scored;
    }

    private static void Add(List<ScoredAction> scored, ScoredAction more)
    {
        // A run for no gain would otherwise leave an entry with no points.
        if (more.Quantity == 0)
            return;
        // Rules are records and compare by value, including their name. Rushing lines of 8 and -3
        // yards for one athlete become a single entry of 5, while field goals from different
        // distance bands stay apart although they share a `ScoreAction`.
        int same = scored.FindIndex(one => one.AthleteId == more.AthleteId && one.Rule == more.Rule);
        if (same < 0)
            scored.Add(more);
        else
            scored[same] = more with { Quantity = scored[same].Quantity + more.Quantity };
    }

    /// <summary>
    /// A touchdown type brings its yards along, so one line is enough: `ReceivingYardsTD` with 25
    /// yards gives 2.5 for the yards, 1 for the catch and 6 for the touchdown, 9.5 in all. The
    /// types without a reception leave out the point for the catch. A field goal takes the first
    /// row whose limit is above its yards, so the rows must stay in rising order: 49 yards give 4
    /// points, 50 give 5. A type that is not listed, such as `PuntYards`, earns nothing.
    /// </summary>
    private static ReadOnlySpan<(ScoringRule Rule, int Quantity)> Earned(PlayStat line) => line.Type switch
    {
        StatType.PassingYards => new[] { (_passingYards, line.Yards) },
        StatType.PassingYardsTD => new[] { (_passingYards, line.Yards), (_passingTouchdown, 1) },
        StatType.PassingInterception => new[] { (_interception, 1) },
        StatType.RushingYards or StatType.RushingYardsNoRush => new[] { (_rushingYards, line.Yards) },
        StatType.RushingYardsTD or StatType.RushingYardsNoRushTD => new[] { (_rushingYards, line.Yards), (_rushingTouchdown, 1) },
        StatType.ReceivingYards => new[] { (_receivingYards, line.Yards), (_receptions, 1) },
        StatType.ReceivingYardsTD => new[] { (_receivingYards, line.Yards), (_receptions, 1), (_receivingTouchdowns, 1) },
        StatType.ReceivingYardsNoReception => new[] { (_receivingYards, line.Yards) },
        StatType.ReceivingYardsNoReceptionTD => new[] { (_receivingYards, line.Yards), (_receivingTouchdowns, 1) },
        StatType.TwoExtraPointsRush or StatType.TwoExtraPointsPass or StatType.TwoExtraPointsReception => new[] { (_twoPoints, 1) },
        StatType.FumbleLostPossession => new[] { (_fumbleLost, 1) },
        StatType.OwnRecoveringBallTD or StatType.OwnRecoveringBallLateralPassTD => new[] { (_fumbleReturnTouchdown, 1) },
        StatType.PuntReturnYardsTD or StatType.PuntReturnYardsNoReturnTD or StatType.KickoffReturnYardsTD
            or StatType.KickoffReturnYardsNoReturnTD => new[] { (_returnTouchdowns, 1) },
        StatType.FieldGoalYards => new[] { (_fieldGoals.First(row => line.Yards < row.Below).Rule, 1) },
        StatType.FieldGoalMissedYards or StatType.FieldGoalBlockedYards => new[] { (_fieldGoalMissed, 1) },
        StatType.ExtraPoint => new[] { (_extraPointMade, 1) },
        StatType.ExtraPointFailed or StatType.ExtraPointBlocked => new[] { (_extraPointMissed, 1) },
        _ => [],
    };

    /// <summary>
    /// The bands share the action and the ability, so a card that raises field goals applies to
    /// each distance; only name and points differ.
    /// </summary>
    private static ScoringRule FieldGoal(string action, int points) =>
        new(action, points, ScoreAction.FtueFieldGoalMade, "FieldGoals");
}

/// <summary>A rule of the league's points table.</summary>
/// <param name="Action">Its name. Players read it, and the client finds the icon by it.</param>
/// <param name="Factor">Points for each unit.</param>
/// <param name="Ability">The ability of a card that raises these points, by its name in the catalog; null when none does.</param>
public sealed record ScoringRule(string Action, double Factor, ScoreAction Value, string? Ability = null);

/// <summary>The points that an athlete earned by one action in a play.</summary>
public readonly record struct ScoredAction(Guid AthleteId, ScoringRule Rule, int Quantity)
{
    /// <summary>
    /// Not rounded: 37 passing yards come to about 1.48.
    /// </summary>
    public double FantasyPoints => Quantity * Rule.Factor;
}
