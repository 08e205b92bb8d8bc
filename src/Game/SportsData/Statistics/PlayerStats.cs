using System.Text.Json;

namespace Zarn.SportsData.Statistics;

/// <summary>Statistics of a player by their names.</summary>
public sealed record PlayerStats
{
    public Dictionary<string, Stat> Stats { get; init; } = [];

    /// <summary>The token to request the next part of a long list; empty after the last one.</summary>
    public string NextToken { get; init; } = "";
}

/// <summary>One statistic and the time it counts for.</summary>
public sealed record Stat
{
    public string Value { get; init; } = "";
    public DateTime? StartDate { get; init; }
    public DateTime? EndDate { get; init; }
    public DateTime? LastModified { get; init; }

    /// <summary>More data than a single value, in the statistic's own form.</summary>
    public JsonElement? Obj { get; init; }
}
