using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>A ball that was dropped, and who fell on it.</summary>
/// <param name="RecoveredBy">Absent when the ball went out of bounds, which leaves it with the side that dropped it.</param>
/// <param name="ReturnYards">How far the recovering athlete carried it towards his own target.</param>
public sealed record Fumble(Athlete By, Athlete? ForcedBy, Athlete? RecoveredBy, int ReturnYards = 0);
