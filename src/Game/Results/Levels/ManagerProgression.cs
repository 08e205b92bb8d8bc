namespace Zarn.Results.Levels;

/// <summary>Where the player stands among the manager levels.</summary>
/// <param name="ScoreTotal">All XP.</param>
/// <param name="HaveTiersToBank">Rewards of levels reached wait to be taken.</param>
public sealed record ManagerProgression(BattlepassManagerLevels Levels, uint ScoreTotal, bool HaveTiersToBank)
{
    public uint CurrentLevel => Levels.GetLevelFromXP(ScoreTotal);

    /// <summary>XP at which the current level was reached.</summary>
    public uint TotalXPNeededCurrentLevel => Levels.GetLevelXPNeeded(CurrentLevel);

    /// <summary>XP at which the next level is reached; 0 on the highest.</summary>
    public uint TotalXPNeededNextLevel => Levels.GetLevelXPNeeded(CurrentLevel + 1);

    public uint RemainingXPToReachNextLevel => Levels.GetXPNeededToReachNextLevel(ScoreTotal);

    /// <summary>XP since the current level was reached.</summary>
    public uint GetXPCurrentLevel() => ScoreTotal - TotalXPNeededCurrentLevel;
}
