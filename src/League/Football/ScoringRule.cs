namespace Zarn.League.Football;

/// <summary>One row of the league's points table.</summary>
/// <param name="Action">The name that players read and by which the client finds the icon.</param>
/// <param name="Factor">Points for each unit.</param>
/// <param name="Ability">Which ability of a card, by its catalog name, adds to it; absent when none does.</param>
public sealed record ScoringRule(string Action, double Factor, ScoreAction Value, string? Ability = null);
