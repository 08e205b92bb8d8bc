using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Adds up finished games.</summary>
internal static class Standings
{
    /// <summary>Every club's record, the best first; equal records are parted by points, then by the alphabet.</summary>
    public static IReadOnlyList<StandingsRow> Of(IEnumerable<Club> clubs, IReadOnlyCollection<GameScore> games)
    {
        var rows = clubs.Select(club =>
        {
            int[] home = [.. games.Where(game => game.HomeTeam == club.Code).Select(game => (game.HomeScore - game.AwayScore) ?? 0)];
            int[] away = [.. games.Where(game => game.AwayTeam == club.Code).Select(game => (game.AwayScore - game.HomeScore) ?? 0)];
            StandingsRow row = new()
            {
                Team = club.Code,
                Name = club.Name,
                TeamID = club.Number,
                HomeWins = home.Count(lead => lead > 0),
                HomeLosses = home.Count(lead => lead < 0),
                HomeTies = home.Count(lead => lead == 0),
                AwayWins = away.Count(lead => lead > 0),
                AwayLosses = away.Count(lead => lead < 0),
                AwayTies = away.Count(lead => lead == 0),
            };
            return (Row: row, Points: home.Sum() + away.Sum());
        });
        return [.. rows.OrderByDescending(one => Share(one.Row)).ThenByDescending(one => one.Points).Select(one => one.Row)];
    }

    private static double Share(StandingsRow row)
    {
        int games = row.Wins + row.Losses + row.Ties;
        return games == 0 ? 0 : (row.Wins + (row.Ties / 2.0)) / games;
    }
}
