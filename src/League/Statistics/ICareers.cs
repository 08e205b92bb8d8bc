namespace Zarn.League.Statistics;

/// <summary>Knows what managers have done who aren't players.</summary>
internal interface ICareers
{
    /// <summary>The same numbers that players have, by the names in <see cref="Statistic"/>; null for a player.</summary>
    IReadOnlyDictionary<string, double>? Of(Guid profile);
}
