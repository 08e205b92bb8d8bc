using Zarn.Store;

namespace Zarn.Events.Configuration;

/// <summary>What some places in a row bring.</summary>
public sealed record LeaderboardRewardRankingConfig
{
    public int RankStart { get; init; }

    /// <summary>The last of them; absent when all further places bring the same.</summary>
    public int? RankEnd { get; init; }

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}
