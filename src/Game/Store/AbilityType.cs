namespace Zarn.Store;

/// <summary>What a card's booster or a modifier multiplies.</summary>
public enum AbilityType
{
    PassingTouchdown = 0,
    ReceivingTouchdown = 1,
    RushingTouchdown = 2,
    RushingYards = 3,
    PassingYards = 4,
    ReceivingYards = 5,
    Reception = 6,
    FieldGoals = 7,

    /// <summary>The same as <see cref="Reception"/>; cards come with either.</summary>
    Receptions = 8,
}
