/*
 * Holds one team's wins, losses and ties, in total, at home and away, and compares two such
 * records by value through a single tuple.
 */
namespace Zarn.SportsData.LeagueInfo;

/// <summary>A team's record in a season. Letter case makes no difference between two.</summary>
public sealed record Standing
{
    /// <summary>The team's code.</summary>
    public string Team { get; init; } = "";
    public string Name { get; init; } = "";
    public int? Wins { get; init; }
    public int? Losses { get; init; }
    public int? Ties { get; init; }
    public int? TeamID { get; init; }
    public int? GlobalTeamID { get; init; }
    public int? HomeWins { get; init; }
    public int? HomeLosses { get; init; }
    public int? HomeTies { get; init; }
    public int? AwayWins { get; init; }
    public int? AwayLosses { get; init; }
    public int? AwayTies { get; init; }

    /// <summary>
    /// Equals and GetHashCode both read this tuple, so they agree, and a new property counts only
    /// once it is added here. "Abc" equals "ABC", but an absent count differs from 0.
    /// </summary>
    private (string, string, int?, int?, int?, int?, int?, int?, int?, int?, int?, int?, int?) Compared =>
        (Team.ToUpperInvariant(), Name.ToUpperInvariant(), Wins, Losses, Ties, TeamID, GlobalTeamID, HomeWins, HomeLosses, HomeTies, AwayWins, AwayLosses, AwayTies);

    public bool Equals(Standing? other) => other is not null && Compared == other.Compared;

    public override int GetHashCode() => Compared.GetHashCode();
}
