namespace Zarn.Events.Configuration;

/// <summary>What the places of one kind of event bring.</summary>
public sealed record LeaderboardRewardConfig
{
    public Guid Id { get; init; }

    public Rarity Rarity { get; init; }

    public ZarnEventType Type { get; init; } = ZarnEventType.Invalid;

    public List<LeaderboardRewardRankingConfig> Ranking { get; init; } = [];
}
