using Zarn.Store;

namespace Zarn.Events.Configuration;

/// <summary>What the places of one kind of event bring.</summary>
public sealed record LeaderboardRewardConfig
{
    public Guid Id { get; init; }

    public Rarity Rarity { get; init; }

    public ZarnEventType Type { get; init; } = ZarnEventType.Invalid;

    public List<LeaderboardRewardRankingConfig> Ranking { get; init; } = [];

    /// <summary>What a place brings; absent when it brings nothing.</summary>
    public LeaderboardRewardRankingConfig? GetRewards(int position) =>
        Ranking.Find(places => places.RankStart <= position && (places.RankEnd ?? int.MaxValue) >= position);
}

/// <summary>What some places in a row bring.</summary>
public sealed record LeaderboardRewardRankingConfig
{
    public int RankStart { get; init; }

    /// <summary>The last of them; absent when all further places bring the same.</summary>
    public int? RankEnd { get; init; }

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}
