using System.Text.Json;

namespace Zarn.Online.Sdk;

/// <summary>One step of a season and what it gives.</summary>
public sealed record SeasonTier
{
    public List<SeasonReward> FreeReward { get; init; } = [];

    public List<SeasonReward> PremiumReward { get; init; } = [];

    public JsonElement Object { get; init; }

    /// <summary>Progress this tier takes when it differs from the season's.</summary>
    public uint? CustomTierInterval { get; init; }

    public uint? MaximumTierRepetitions { get; init; }
}
