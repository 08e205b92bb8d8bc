namespace Zarn.League.Statistics;

/// <summary>Knows the statistics of rivals.</summary>
internal interface ICareers
{
    /// <summary>The rival's statistics, by the names in <see cref="Statistic"/>; null for a player.</summary>
    IReadOnlyDictionary<string, double>? Of(Guid profile);
}
