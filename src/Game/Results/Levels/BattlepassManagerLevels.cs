using Zarn.Online.Sdk;
using Zarn.Store;

namespace Zarn.Results.Levels;

/// <summary>The manager levels, and how much experience (XP) each takes.</summary>
public sealed class BattlepassManagerLevels
{
    /// <param name="season">The season pass whose tiers are the levels.</param>
    public BattlepassManagerLevels(SeasonInfo season)
    {
        uint total = 0;
        List<BattlepassManagerLevel> levels = [];
        foreach (SeasonTier tier in season.Tiers)
        {
            uint interval = tier.CustomTierInterval is { } own and > 0 ? own : season.TiersInterval;
            levels.Add(new BattlepassManagerLevel(
                (uint)levels.Count + 1, interval, total, [.. tier.FreeReward.Select(reward => new SecondaryStoreItem { ItemId = reward.ItemId, Quantity = reward.Quantity })]));
            total += interval;
        }
        ManagerLevels = levels;
    }

    /// <summary>The levels from 1 upwards, without gaps.</summary>
    public IReadOnlyList<BattlepassManagerLevel> ManagerLevels { get; }

    /// <summary>The level for an amount of XP; 0 while there are no levels.</summary>
    public uint GetLevelFromXP(uint xp) => (uint)ManagerLevels.Count(level => level.XPNeededTotal <= xp);

    /// <summary>The XP at which a level is reached; 0 for one that doesn't exist.</summary>
    public uint GetLevelXPNeeded(uint level) => Find(level)?.XPNeededTotal ?? 0;

    /// <summary>The XP still missing to the next level; 0 on the highest.</summary>
    public uint GetXPNeededToReachNextLevel(uint currentScore) =>
        Find(GetLevelFromXP(currentScore) + 1) is { } next ? next.XPNeededTotal - currentScore : 0;

    private BattlepassManagerLevel? Find(uint level) => level >= 1 && level <= ManagerLevels.Count ? ManagerLevels[(int)level - 1] : null;
}
