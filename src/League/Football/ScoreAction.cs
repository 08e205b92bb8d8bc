namespace Zarn.League.Football;

/// <summary>What earns an athlete fantasy points. The numbers are those of the wire.</summary>
public enum ScoreAction
{
    None = 0,
    PassingYards = 1,
    PassingTouchdown = 2,
    Interception = 3,
    RushingYards = 4,
    RushingTouchdown = 5,
    ReceivingYards = 6,
    Reception = 7,
    ReceivingTouchdown = 8,
    FumbleLost = 9,
    FumbleReturnTouchdown = 10,
    ExtraPointMade = 11,
    ExtraPointMissed = 12,
    FieldGoalReturnTouchdown = 13,
    FieldGoalMissed = 19,
    TwoPointsConversion = 20,
    FtueFieldGoalMade = 21,
}
