/*
 * Holds what one athlete did in one play as separate counts and yards. Nothing is computed here: a
 * figure that isn't set stays 0 and none follows from another, so whoever creates the record must
 * fill in each one that applies. The properties can be set only at creation, so a changed figure
 * needs a copy made using a with expression. Two records with the same values are equal even when
 * they stem from different plays, because no play id is held.
 */
namespace Zarn.SportsData.Plays;

/// <summary>The statistics of one athlete in one play.</summary>
public sealed record PlayerPlayStat
{
    public string? Name { get; init; }
    public TeamId Team { get; init; }
    /// <summary>
    /// Stays all zeros unless set, the same value by which PlayStats marks a line about the whole
    /// team.
    /// </summary>
    public Guid AthleteId { get; init; }

    /// <summary>
    /// The type is signed, so a loss of yards can be held as a negative number.
    /// </summary>
    public int PassingYards { get; init; }
    public int PassingTouchdowns { get; init; }
    public int PassingInterceptions { get; init; }
    public int Interception { get; init; }
    public int RushingAttempts { get; init; }
    public int RushingYards { get; init; }
    public int RushingTouchdowns { get; init; }
    public int ReceivingYards { get; init; }
    public int Receptions { get; init; }
    public int ReceivingTouchdowns { get; init; }
    public int TwoPointsConversion { get; init; }
    public int FumblesLost { get; init; }
    public int ReturnTouchdowns { get; init; }
    public int OffensiveFumbleReturnTouchdowns { get; init; }
    public int PassingAttempts { get; init; }
    public int PassingCompletions { get; init; }
    public int ReceivingTargets { get; init; }
    public int InterceptionReturnYards { get; init; }
    public int InterceptionReturnTouchdowns { get; init; }
    public int Kickoffs { get; init; }
    public int KickoffTouchbacks { get; init; }
    public int KickoffYards { get; init; }
    public int KickReturns { get; init; }
    public int KickReturnYards { get; init; }
    public int Punts { get; init; }
    public int PuntYards { get; init; }
    public int PuntReturns { get; init; }
    public int PuntReturnTouchdowns { get; init; }
    public int PuntReturnYards { get; init; }
    public int PuntTouchbacks { get; init; }
    public int FieldGoalsAttempted { get; init; }
    public int FieldGoalsMade { get; init; }
    public int FieldGoalsYards { get; init; }
    public int FieldGoalsHadBlocked { get; init; }
    public int ExtraPointsAttempted { get; init; }
    public int ExtraPointsMade { get; init; }
    public int TwoPointConversionAttempts { get; init; }
    public int TwoPointConversionPasses { get; init; }
    public int TwoPointConversionReceptions { get; init; }
    public int TwoPointConversionRuns { get; init; }
    public int TwoPointConversionReturns { get; init; }
    public int PassingSacks { get; init; }
    public int PassingSackYards { get; init; }
    public int Fumbles { get; init; }
    public int Safeties { get; init; }
    public int Penalties { get; init; }
    public int PenaltyYards { get; init; }
}
