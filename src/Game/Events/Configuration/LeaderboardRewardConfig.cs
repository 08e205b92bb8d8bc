using System.Text.Json.Serialization;
using Zarn.Store;
using Zarn.Store.Catalog;

namespace Zarn.Events.Configuration;

/// <summary>The rewards for the places of one kind of event.</summary>
public sealed record LeaderboardRewardConfig
{
    public Guid Id { get; init; }

    /// <summary>The rarity's name as the league sends it, also one that this version doesn't know.</summary>
    [JsonPropertyName("Rarity")]
    public string RarityStr { get => field ?? $"{Rarity}"; init => (field, Rarity) = (value, RawNames.Find(value, Rarity.Common)); }

    [JsonIgnore]
    public Rarity Rarity { get; init; }

    /// <summary>The event type's name as the league sends it, also one that this version doesn't know.</summary>
    [JsonPropertyName("Type")]
    public string TypeStr { get => field ?? $"{Type}"; init => (field, Type) = (value, RawNames.Find(value, ZarnEventType.Invalid)); }

    [JsonIgnore]
    public ZarnEventType Type { get; init; } = ZarnEventType.Invalid;

    public List<LeaderboardRewardRankingConfig> Ranking { get; init; } = [];

    /// <summary>The rewards for a place; null when there are none.</summary>
    public LeaderboardRewardRankingConfig? GetRewards(int position) =>
        Ranking.Find(places => places.RankStart <= position && (places.RankEnd ?? int.MaxValue) >= position);

    /// <summary>Two are equal when they are about the same kind of event. Its rewards may have changed meanwhile.</summary>
    public bool Equals(LeaderboardRewardConfig? other) => other?.Id == Id;

    public override int GetHashCode() => Id.GetHashCode();
}

/// <summary>The rewards for a range of places.</summary>
public sealed record LeaderboardRewardRankingConfig
{
    public int RankStart { get; init; }

    /// <summary>The last place of the range; null when it has no end.</summary>
    public int? RankEnd { get; init; }

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}
