/*
 * Numbers the actions that StatsScores.ActionValue and ModifierScores.Action hold;
 * ScoreCalculatorStatType has its own numbering, with PassingYards 1 here and 0 there, so convert
 * between the two by member and not by a cast.
 */
namespace Zarn.SportsData.Scores;

/// <summary>What earns points.</summary>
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
    FieldGoalMade_0_19 = 14,
    FieldGoalMade_20_29 = 15,
    FieldGoalMade_30_39 = 16,
    FieldGoalMade_40_49 = 17,
    FieldGoalMade_50_plus = 18,
    FieldGoalMissed = 19,
    TwoPointsConversion = 20,
    FtueFieldGoalMade = 21,
}
