using System.Text.Json.Serialization;
using Zarn.Store;
using Zarn.Store.Catalog;

namespace Zarn.Events;

/// <summary>The points that a line-up needs for a medal, and the medal's rewards.</summary>
public sealed record EventScoreTarget
{
    public int Threshold { get; init; }

    /// <summary>The medal's name as the league sends it, also one that this version doesn't know.</summary>
    [JsonPropertyName("Rank")]
    public string RankStr { get => field ?? $"{Rank}"; init => (field, Rank) = (value, RawNames.Find(value, ScoreTargetRank.Unsupported)); }

    [JsonIgnore]
    public ScoreTargetRank Rank { get; init; } = ScoreTargetRank.Unsupported;

    public List<SecondaryStoreItem> Rewards { get; init; } = [];
}
