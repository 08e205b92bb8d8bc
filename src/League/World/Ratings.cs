using System.Text.Json.Serialization;

namespace Zarn.League.World;

/// <summary>How good an athlete is, from 40 (barely in the league) to 99 (the best there is).</summary>
/// <param name="Skill">The craft of the position: throwing, running, catching, kicking, tackling.</param>
/// <param name="Speed">Long plays, returns, a quarterback's legs, a kicker's range.</param>
/// <param name="Poise">Few fumbles, interceptions and fouls; nerve in the last minutes.</param>
/// <param name="Durability">Stays healthy.</param>
public sealed record Ratings(int Skill, int Speed, int Poise, int Durability)
{
    /// <summary>One number for depth charts, tiers and salaries.</summary>
    [JsonIgnore]
    public int Overall => ((6 * Skill) + (3 * Speed) + Poise + 5) / 10;
}
