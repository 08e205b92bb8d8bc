namespace Zarn.League.Football;

/// <summary>What one athlete, or a club as a whole, did in a play.</summary>
public sealed record PlayStat(StatType Type, string Team, Guid? AthleteId, string UniformNumber, string PlayerName, int Yards);
