using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>How good an athlete is, from 40 (barely in the league) to 99 (the best there is).</summary>
/// <param name="Skill">The craft of the position: throwing, running, catching, kicking, tackling.</param>
/// <param name="Speed">Helps with long plays, returns, a quarterback's runs and a kicker's range.</param>
/// <param name="Poise">Means fewer fumbles, interceptions and fouls, and better play in the last minutes.</param>
/// <param name="Durability">Means fewer injuries.</param>
public sealed record Ratings(int Skill, int Speed, int Poise, int Durability)
{
    /// <summary>The sum of all, by which depth charts, tiers and salaries are made.</summary>
    [JsonIgnore]
    public int Overall => ((6 * Skill) + (3 * Speed) + Poise + 5) / 10;
}
