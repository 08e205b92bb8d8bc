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
