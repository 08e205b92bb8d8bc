using Zarn.Store;

namespace Zarn.Results.Levels;

/// <summary>A manager level.</summary>
/// <param name="Level">From 1.</param>
/// <param name="XPNeededCurrentLevel">XP from here to the next level.</param>
/// <param name="XPNeededTotal">XP at which it is reached.</param>
/// <param name="LevelRewards">What reaching it brings.</param>
public sealed record BattlepassManagerLevel(uint Level, uint XPNeededCurrentLevel, uint XPNeededTotal, IReadOnlyList<SecondaryStoreItem> LevelRewards);
