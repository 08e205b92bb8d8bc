namespace Zarn.SportsData.Plays;

/// <summary>The feed's kinds of plays.</summary>
public enum KtzPlayType
{
    None = 0,
    Game = 1,
    PlayFromScrimmage = 2,
    Timeout = 4,
    FairCatchKick = 16,
    Try = 26,
    FreeKick = 32,
    EndQuarter = 42,
    Comment = 60,
    EndGame = 66,
    InjuryUpdate = 91,
}

/// <summary>The feed's more detailed kinds of plays.</summary>
public enum KtzPlaySubType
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
