/*
 * Identifies a week by year, part and number together, because the number counts only within its
 * part.
 */
namespace Zarn.SportsData.Schedules;

/// <summary>Which week of which season.</summary>
public record WeekInfosBase
{
    public int SeasonYear { get; init; }
    public int Week { get; init; }
    public Season Season { get; init; }

    /// <summary>
    /// For 2024, REG and 7 this gives "2024REG Week7".
    /// </summary>
    public override string ToString() => $"{SeasonYear}{Season} Week{Week}";
}
