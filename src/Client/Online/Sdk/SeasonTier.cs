using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>A tier of a season, and its rewards.</summary>
public sealed record SeasonTier
{
    public List<SeasonReward> FreeReward { get; init; } = [];

    public List<SeasonReward> PremiumReward { get; init; } = [];

    public JsonElement Object { get; init; }

    /// <summary>The progress that this tier needs; null for the season's usual one.</summary>
    public uint? CustomTierInterval { get; init; }

    public uint? MaximumTierRepetitions { get; init; }
}
