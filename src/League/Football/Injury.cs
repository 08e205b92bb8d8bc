using Zarn.League.World;

namespace Zarn.League.Football;

/// <summary>Somebody was hurt in a game.</summary>
/// <param name="WeeksOut">Games missed after this one; 0 when he should be back for the next.</param>
public sealed record Injury(Athlete Athlete, int WeeksOut);
