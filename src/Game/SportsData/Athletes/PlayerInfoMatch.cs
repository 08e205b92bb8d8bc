namespace Zarn.SportsData.Athletes;

/// <summary>An athlete's next game.</summary>
/// <param name="Opponent">The other club.</param>
/// <param name="PlaceToPlay">Where his own club plays.</param>
/// <param name="Rank">How the other club ranks against his position.</param>
public sealed record PlayerInfoMatch(TeamId Opponent, Place PlaceToPlay, int? Rank);
