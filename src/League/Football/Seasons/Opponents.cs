using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// Decides which teams meet in a regular season. Each has 17 games: two against each team of its own division, one against each team of
/// two other divisions that change every year, and the rest against teams that finished the last season in the same place.
/// </summary>
internal static class Opponents
{
    private const int Places = 4;

    /// <summary>For each year of a cycle, the division that each division of the same conference plays against.</summary>
    private static readonly int[][] _partners = [[1, 0, 3, 2], [2, 3, 0, 1], [3, 2, 1, 0]];

    /// <param name="table">All teams, the best of the last season first.</param>
    public static IReadOnlyList<Pairing> Of(int year, IEnumerable<Team> table)
    {
        Team[][][] conferences =
        [
            .. table.GroupBy(team => team.Conference).OrderBy(conference => conference.Key, StringComparer.Ordinal)
                .Select(conference => conference.GroupBy(team => team.Division).OrderBy(division => division.Key, StringComparer.Ordinal)
                    .Select(division => division.ToArray()).ToArray()),
        ];
        List<Pairing> games = [];
        foreach (Team[][] divisions in conferences)
        {
            foreach (Team[] division in divisions)
                games.AddRange(from away in division from home in division where away != home select new Pairing(away, home));
            games.AddRange(WithinConference(divisions, _partners[year % _partners.Length]));
        }
        for (int division = 0; division < Places; division++)
        {
            Team[] teams = conferences[0][division];
            games.AddRange(Everybody(teams, conferences[1][(division + year) % Places]));
            Team[] sameRank = conferences[1][(division + year + 2) % Places];
            games.AddRange(teams.Zip(sameRank, (one, other) => year % 2 == 0 ? new Pairing(one, other) : new Pairing(other, one)));
        }
        return games;
    }

    private static IEnumerable<Pairing> WithinConference(Team[][] divisions, int[] partner)
    {
        int first = 0, second = partner[first];
        int third = Enumerable.Range(0, Places).First(division => division != first && division != second), fourth = partner[third];
        foreach (Pairing game in Everybody(divisions[first], divisions[second]).Concat(Everybody(divisions[third], divisions[fourth])))
            yield return game;
        // In a circle, so that each team has one home game.
        foreach ((int home, int away) in new[] { (first, third), (third, second), (second, fourth), (fourth, first) })
        {
            for (int place = 0; place < Places; place++)
                yield return new Pairing(divisions[away][place], divisions[home][place]);
        }
    }

    private static IEnumerable<Pairing> Everybody(Team[] one, Team[] other) =>
        from a in Enumerable.Range(0, Places)
        from b in Enumerable.Range(0, Places)
        select (a + b) % 2 == 0 ? new Pairing(one[a], other[b]) : new Pairing(other[b], one[a]);
}
