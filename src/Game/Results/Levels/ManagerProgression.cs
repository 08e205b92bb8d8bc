using Zarn.Store;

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

/// <summary>A manager level.</summary>
/// <param name="Level">From 1.</param>
/// <param name="XPNeededCurrentLevel">XP from here to the next level.</param>
/// <param name="XPNeededTotal">XP at which it is reached.</param>
/// <param name="LevelRewards">What reaching it brings.</param>
public sealed record BattlepassManagerLevel(uint Level, uint XPNeededCurrentLevel, uint XPNeededTotal, IReadOnlyList<SecondaryStoreItem> LevelRewards);

/// <summary>Whom a tier's reward is for.</summary>
public enum Track
{
    Free = 0,

    /// <summary>Who has paid for the season. Manager levels have none of it.</summary>
    Premium = 1,
}

/// <summary>A reward that a level has given.</summary>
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

    /// <summary>The level.</summary>
    public int TierNumber { get; init; }

    public int TierRepetition { get; init; }

    public List<BankedReward> Rewards { get; init; } = [];
}

/// <summary>The league's notice that the rewards of some levels were given.</summary>
public sealed record TiersBanked
{
    public Guid SeasonId { get; init; }

    public List<BankedTier> Tiers { get; init; } = [];
}
