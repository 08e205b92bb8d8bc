namespace Zarn.League.Football;

/// <summary>The kinds of lines in the play-by-play, with the numbers of the feed.</summary>
public enum PlayType
{
    None = 0,

    /// <summary>The announcement before the first kick-off.</summary>
    Game = 1,
    Scrimmage = 2,
    Timeout = 4,
    FairCatchKick = 16,
    Try = 26,
    FreeKick = 32,
    EndQuarter = 42,
    Comment = 60,
    EndGame = 66,
    Injury = 91,
}

/// <summary>What the offense tried.</summary>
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
