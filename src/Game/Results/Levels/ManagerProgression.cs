using Zarn.Store;

namespace Zarn.Results.Levels;

/// <summary>The player's progress through the manager levels.</summary>
/// <param name="ScoreTotal">All XP of the player.</param>
/// <param name="HaveTiersToBank">Whether there are untaken rewards of levels reached.</param>
public sealed record ManagerProgression(BattlepassManagerLevels Levels, uint ScoreTotal, bool HaveTiersToBank)
{
    public uint CurrentLevel => Levels.GetLevelFromXP(ScoreTotal);

    /// <summary>The XP at which the current level was reached.</summary>
    public uint TotalXPNeededCurrentLevel => Levels.GetLevelXPNeeded(CurrentLevel);

    /// <summary>The XP at which the next level is reached; 0 on the highest.</summary>
    public uint TotalXPNeededNextLevel => Levels.GetLevelXPNeeded(CurrentLevel + 1);

    public uint RemainingXPToReachNextLevel => Levels.GetXPNeededToReachNextLevel(ScoreTotal);

    /// <summary>The XP earned since the current level was reached.</summary>
    public uint GetXPCurrentLevel() => ScoreTotal - TotalXPNeededCurrentLevel;
}

/// <summary>A manager level.</summary>
/// <param name="Level">Its number, from 1.</param>
/// <param name="XPNeededCurrentLevel">The XP from this level to the next.</param>
/// <param name="XPNeededTotal">The XP at which it is reached.</param>
/// <param name="LevelRewards">Its rewards.</param>
public sealed record BattlepassManagerLevel(uint Level, uint XPNeededCurrentLevel, uint XPNeededTotal, IReadOnlyList<SecondaryStoreItem> LevelRewards);

/// <summary>The players for whom a tier's reward is.</summary>
public enum Track
{
    Free = 0,

    /// <summary>Players who have paid for the season pass. Manager levels have no such rewards.</summary>
    Premium = 1,
}

/// <summary>A reward that was given for a level.</summary>
public sealed record BankedReward
{
    public Guid ItemId { get; init; }

    public int Quantity { get; init; }

    public Track Track { get; init; }
}

/// <summary>A level whose rewards were given.</summary>
public sealed record BankedTier
{
    public int SeasonRepetition { get; init; }

    /// <summary>The number of the level.</summary>
    public int TierNumber { get; init; }

    public int TierRepetition { get; init; }

    public List<BankedReward> Rewards { get; init; } = [];
}

/// <summary>The league's notice with the rewards that were given for some levels.</summary>
public sealed record TiersBanked
{
    public Guid SeasonId { get; init; }

    public List<BankedTier> Tiers { get; init; } = [];
}
