/*
 * Turns a play as the feed sends it into one kind of play and one statistics entry for each feed
 * line. The kind starts from the feed's own type and subtype, and then each line may replace it
 * with a more precise one. A play whose lines are nothing but penalties ends as a penalty,
 * whatever was found before. PlayData builds the reading when its Type or Stats is first asked for
 * and keeps it, so the type, subtype and lines must be filled in before that; later changes to
 * them don't reach a reading already made.
 */
namespace Zarn.SportsData.Plays;

/// <summary>A play in the game's own terms: its kind, and the statistics of each athlete.</summary>
internal sealed record PlayReading(PlayType Type, IReadOnlyList<PlayerPlayStat> Stats)
{
    /// <summary>
    /// Without lines, null or empty, the kind rests on the feed's type and subtype alone and the
    /// list of statistics is empty.
    /// </summary>
    public static PlayReading Of(PlayData play)
    {
        // This is only a starting point. It stands when no line names a kind of its own, as with a
        // run that has just a RushingYards line.
        PlayType type = KindOf(play.PlayType, play.PlaySubType);
        List<PlayerPlayStat> stats = [];
        foreach (PlayStats line in play.PlayStats ?? [])
        {
            // A line without a kind of its own returns null and leaves the earlier result alone,
            // so the order of the lines matters. A pass with PassIncomplete followed by
            // InterceptionYards ends as PassIntercepted; in the reverse order it would end as
            // PassIncomplete.
            type = KindOf(line.Type) ?? type;
            // Count knows only the numbers, so team and athlete are added here. Lines aren't
            // merged: an athlete with two lines gets two entries, and a line of an unlisted type
            // still gets one with nothing counted, which keeps the entries in step with the feed's
            // lines.
            stats.Add(Count(line) with { Team = line.Team, AthleteId = line.AthleteId });
        }
        // TrueForAll is true for an empty list, so without the count a play with no lines, such as
        // the end of a quarter, would become a penalty. One line of another sort is enough to keep
        // the kind: RushingYards with PenaltyYards stays a Rush, while PenaltyYards alone gives
        // Penalty even if the subtype said Rush.
        bool onlyPenalties = stats.Count > 0 && stats.TrueForAll(stat => stat.Penalties > 0);
        return new PlayReading(onlyPenalties ? PlayType.Penalty : type, stats);
    }

    /// <summary>
    /// The subtype is looked at only for plays from scrimmage. Tries and free kicks give None here
    /// and depend on their lines for a kind: a Try with an ExtraPoint line becomes ExtraPoint in
    /// the second step. The end of a quarter and the end of the game share the kind Period.
    /// </summary>
    private static PlayType KindOf(KtzPlayType type, KtzPlaySubType subType) => type switch
    {
        KtzPlayType.PlayFromScrimmage => subType switch
        {
            KtzPlaySubType.Rush => PlayType.Rush,
            KtzPlaySubType.Pass => PlayType.PassCompleted,
            KtzPlaySubType.Punt => PlayType.Punt,
            KtzPlaySubType.FieldGoal => PlayType.FieldGoal,
            KtzPlaySubType.Kickoff => PlayType.Kickoff,
            KtzPlaySubType.TryPass => PlayType.PassIncomplete,
            _ => PlayType.None,
        },
        KtzPlayType.Timeout => PlayType.Timeout,
        KtzPlayType.EndQuarter or KtzPlayType.EndGame => PlayType.Period,
        KtzPlayType.InjuryUpdate => PlayType.InjuryUpdate,
        _ => PlayType.None,
    };

    // Some statistics are more precise than the feed's type. If there are several, the last one decides.
    private static PlayType? KindOf(StatType line) => line switch
    {
        StatType.PassIncomplete => PlayType.PassIncomplete,
        StatType.InterceptionYards or StatType.InterceptionYardsTD => PlayType.PassIntercepted,
        StatType.PuntYards or StatType.PuntYardsEndZone or StatType.PuntYardsTouchback
            or StatType.PuntReturnYards or StatType.PuntReturnYardsTD
            or StatType.PuntReturnYardsNoReturn or StatType.PuntReturnYardsNoReturnTD => PlayType.Punt,
        StatType.KickoffYards or StatType.KickoffYardsEndZone or StatType.KickoffYardsTouchback => PlayType.Kickoff,
        StatType.TeamTimeout => PlayType.Timeout,
        StatType.FieldGoalMissedYards or StatType.FieldGoalYards or StatType.FieldGoalBlockedYards => PlayType.FieldGoal,
        StatType.ExtraPoint or StatType.ExtraPointFailed or StatType.ExtraPointBlocked => PlayType.ExtraPoint,
        StatType.TwoExtraPointsRush or StatType.TwoExtraPointsRushFailed
            or StatType.TwoExtraPointsPass or StatType.TwoExtraPointsPassFailed => PlayType.TwoPointConversion,
        _ => null,
    };

    /// <summary>
    /// Each line counts just its own share, so that entries can be added up without counting a
    /// thing twice. RushingYards of 12 gives one attempt and 12 yards, while RushingYardsNoRush of
    /// 12 gives the yards without an attempt. A touchdown type counts the same as its plain type
    /// plus the touchdown. Failed and blocked tries count as attempts with nothing made. Types not
    /// listed give an empty entry, not null, because Of sets the team and athlete on the result.
    /// </summary>
    private static PlayerPlayStat Count(PlayStats line) => line.Type switch
    {
        StatType.RushingYards => new() { RushingAttempts = 1, RushingYards = line.Yards },
        StatType.RushingYardsTD => new() { RushingAttempts = 1, RushingTouchdowns = 1, RushingYards = line.Yards },
        StatType.RushingYardsNoRush => new() { RushingYards = line.Yards },
        StatType.RushingYardsNoRushTD => new() { RushingTouchdowns = 1, RushingYards = line.Yards },

        StatType.PassIncomplete => new() { PassingAttempts = 1 },
        StatType.PassingYards => new() { PassingAttempts = 1, PassingCompletions = 1, PassingYards = line.Yards },
        StatType.PassingYardsTD => new() { PassingAttempts = 1, PassingCompletions = 1, PassingTouchdowns = 1, PassingYards = line.Yards },
        StatType.PassingInterception => new() { PassingInterceptions = 1 },
        StatType.SackYardsOffense => new() { PassingSacks = 1, PassingSackYards = line.Yards },

        StatType.ReceivingYards => new() { Receptions = 1, ReceivingYards = line.Yards },
        StatType.ReceivingYardsTD => new() { Receptions = 1, ReceivingTouchdowns = 1, ReceivingYards = line.Yards },
        StatType.ReceivingYardsNoReception => new() { ReceivingYards = line.Yards },
        StatType.ReceivingYardsNoReceptionTD => new() { ReceivingTouchdowns = 1, ReceivingYards = line.Yards },
        StatType.ReceivingTarget => new() { ReceivingTargets = 1 },

        StatType.InterceptionYards => new() { Interception = 1, InterceptionReturnYards = line.Yards },
        StatType.InterceptionYardsTD => new() { Interception = 1, InterceptionReturnTouchdowns = 1, InterceptionReturnYards = line.Yards },

        StatType.PuntYards or StatType.PuntYardsEndZone => new() { Punts = 1, PuntYards = line.Yards },
        StatType.PuntYardsTouchback => new() { Punts = 1, PuntTouchbacks = 1, PuntYards = line.Yards },
        StatType.PuntReturnYards => new() { PuntReturns = 1, PuntReturnYards = line.Yards },
        StatType.PuntReturnYardsTD => new() { PuntReturns = 1, PuntReturnTouchdowns = 1, PuntReturnYards = line.Yards },
        StatType.PuntReturnYardsNoReturn => new() { PuntReturnYards = line.Yards },
        StatType.PuntReturnYardsNoReturnTD => new() { PuntReturnTouchdowns = 1, PuntReturnYards = line.Yards },

        StatType.KickoffYards or StatType.KickoffYardsEndZone => new() { Kickoffs = 1, KickoffYards = line.Yards },
        StatType.KickoffYardsTouchback => new() { Kickoffs = 1, KickoffTouchbacks = 1, KickoffYards = line.Yards },
        StatType.KickoffReturnYards or StatType.KickoffReturnYardsNoReturn => new() { KickReturns = 1, KickReturnYards = line.Yards },
        StatType.KickoffReturnYardsTD or StatType.KickoffReturnYardsNoReturnTD =>
            new() { KickReturns = 1, ReturnTouchdowns = 1, KickReturnYards = line.Yards },

        StatType.FumbleForced or StatType.FumbleNotForced or StatType.FumbleOutOfBound => new() { Fumbles = 1 },
        StatType.FumbleLostPossession => new() { FumblesLost = 1 },
        StatType.OwnRecoveringBallTD or StatType.OwnRecoveringBallLateralPassTD => new() { OffensiveFumbleReturnTouchdowns = 1 },
        StatType.SafetyDefense => new() { Safeties = 1 },

        StatType.FieldGoalMissedYards => new() { FieldGoalsAttempted = 1, FieldGoalsYards = line.Yards },
        StatType.FieldGoalYards => new() { FieldGoalsAttempted = 1, FieldGoalsMade = 1, FieldGoalsYards = line.Yards },
        StatType.FieldGoalBlockedYards => new() { FieldGoalsAttempted = 1, FieldGoalsHadBlocked = 1, FieldGoalsYards = line.Yards },

        StatType.ExtraPoint => new() { ExtraPointsAttempted = 1, ExtraPointsMade = 1 },
        StatType.ExtraPointFailed or StatType.ExtraPointBlocked => new() { ExtraPointsAttempted = 1 },
        StatType.TwoExtraPointsRush => new() { TwoPointConversionAttempts = 1, TwoPointConversionRuns = 1, TwoPointsConversion = 1 },
        StatType.TwoExtraPointsPass => new() { TwoPointConversionAttempts = 1, TwoPointConversionPasses = 1, TwoPointsConversion = 1 },
        StatType.TwoExtraPointsRushFailed or StatType.TwoExtraPointsPassFailed => new() { TwoPointConversionAttempts = 1 },
        StatType.TwoExtraPointsReception => new() { TwoPointConversionReceptions = 1 },

        StatType.PenaltyYards => new() { Penalties = 1, PenaltyYards = line.Yards },
        _ => new(),
    };
}
