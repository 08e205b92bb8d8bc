namespace Zarn.SportsData.Statistics;

/// <summary>Statistics of a player by their names.</summary>
public sealed record PlayerStats
{
    public Dictionary<string, Stat> Stats { get; init; } = [];

    /// <summary>Where the next part of a long list begins; empty after the last one.</summary>
    public string NextToken { get; init; } = "";
}
