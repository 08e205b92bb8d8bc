/*
 * Stores only the home and away counts and adds them up on each read, so the totals always match
 * their parts; Standings fills the counts and ranks teams by the totals.
 */
namespace Zarn.League.Football.Seasons;

/// <summary>A team's record, with the members that clients read.</summary>
public sealed record StandingsRow
{
    public required string Team { get; init; }
    public required string Name { get; init; }
    public required int TeamID { get; init; }
    public int GlobalTeamID => TeamID;
    public int Wins => HomeWins + AwayWins;
    public int Losses => HomeLosses + AwayLosses;
    public int Ties => HomeTies + AwayTies;
    public int HomeWins { get; init; }
    public int HomeLosses { get; init; }
    public int HomeTies { get; init; }
    public int AwayWins { get; init; }
    public int AwayLosses { get; init; }
    public int AwayTies { get; init; }
}
