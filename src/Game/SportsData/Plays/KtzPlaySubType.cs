namespace Zarn.SportsData.Plays;

/// <summary>The feed's finer word for a play.</summary>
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
