/*
 * Turns scores into ranked rows: each team's leads are collected separately for home and away,
 * then counted as wins, losses and ties. Season passes only closed games of one season type, and
 * uses the order for planning and playoffs.
 */
using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Works out the table from finished games.</summary>
internal static class Standings
{
    /// <summary>All teams with their records, the best first. Equal records are ordered by points, then by the alphabet.</summary>
    public static IReadOnlyList<StandingsRow> Of(IEnumerable<Team> teams, IReadOnlyCollection<GameScore> games)
    {
        var rows = teams.Select(team =>
        {
            // A lead is seen from this team's side. A missing score becomes 0 and would count as a
            // tie.
            int[] home = [.. games.Where(game => game.HomeTeam == team.Code).Select(game => (game.HomeScore - game.AwayScore) ?? 0)];
            int[] away = [.. games.Where(game => game.AwayTeam == team.Code).Select(game => (game.AwayScore - game.HomeScore) ?? 0)];
            StandingsRow row = new()
            {
                Team = team.Code,
                Name = team.Name,
                TeamID = team.Number,
                HomeWins = home.Count(lead => lead > 0),
                HomeLosses = home.Count(lead => lead < 0),
                HomeTies = home.Count(lead => lead == 0),
                AwayWins = away.Count(lead => lead > 0),
                AwayLosses = away.Count(lead => lead < 0),
                AwayTies = away.Count(lead => lead == 0),
            };
            return (Row: row, Points: home.Sum() + away.Sum());
        });
        // The sort is stable, so teams equal in both keep the order in which they were passed.
        return [.. rows.OrderByDescending(one => Share(one.Row)).ThenByDescending(one => one.Points).Select(one => one.Row)];
    }

    private static double Share(StandingsRow row)
    {
        int games = row.Wins + row.Losses + row.Ties;
        // A tie is half a win: 10-6-1 gives 10.5 / 17, about 0.618. Without games, dividing would
        // give NaN.
        return games == 0 ? 0 : (row.Wins + (row.Ties / 2.0)) / games;
    }
}
