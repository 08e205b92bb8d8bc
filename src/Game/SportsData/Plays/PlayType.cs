/*
 * Numbers the kinds of plays explicitly; None is zero, so a field of this type that was never set
 * reads None.
 */
namespace Zarn.SportsData.Plays;

/// <summary>The game's own kinds of plays.</summary>
public enum PlayType
{
    None = 0,
    Rush = 1,
    PassCompleted = 2,
    PassIncomplete = 3,
    PassIntercepted = 4,
    TwoPointConversion = 5,
    Punt = 6,
    Kickoff = 7,
    FieldGoal = 8,
    ExtraPoint = 9,
    Fumble = 10,
    Penalty = 11,
    Sack = 12,
    Timeout = 13,
    Period = 14,
    InjuryUpdate = 15,
}
