namespace Zarn.League.Football;

/// <summary>What was tried with the ball.</summary>
public enum PlaySubType
{
    None = 0,
    Rush = 1,
    Pass = 2,
    Punt = 3,
    FieldGoal = 4,
    Kickoff = 5,
    TryKick = 6,
    TryRush = 7,
    TryPass = 8,
}
