using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>
/// Who meets whom in a regular season: 17 games for each club, against its own division twice, against two whole other
/// divisions that change every year, and against clubs that finished the last season in the same place.
/// </summary>
internal static class Opponents
{
    private const int Places = 4;

    /// <summary>The two divisions of a conference that play each other entirely, by year; the other two do the same.</summary>
    private static readonly int[][] _partners = [[1, 0, 3, 2], [2, 3, 0, 1], [3, 2, 1, 0]];

    /// <param name="table">All clubs, the best of the last season first.</param>
    public static IReadOnlyList<Pairing> Of(int year, IEnumerable<Club> table)
    {
        Club[][][] conferences =
        [
            .. table.GroupBy(club => club.Conference).OrderBy(conference => conference.Key, StringComparer.Ordinal)
                .Select(conference => conference.GroupBy(club => club.Division).OrderBy(division => division.Key, StringComparer.Ordinal)
                    .Select(division => division.ToArray()).ToArray()),
        ];
        List<Pairing> games = [];
        foreach (Club[][] divisions in conferences)
        {
            foreach (Club[] division in divisions)
                games.AddRange(from away in division from home in division where away != home select new Pairing(away, home));
            games.AddRange(WithinConference(divisions, _partners[year % _partners.Length]));
        }
        for (int division = 0; division < Places; division++)
        {
            Club[] clubs = conferences[0][division];
            games.AddRange(Everybody(clubs, conferences[1][(division + year) % Places]));
            Club[] sameRank = conferences[1][(division + year + 2) % Places];
            games.AddRange(clubs.Zip(sameRank, (one, other) => year % 2 == 0 ? new Pairing(one, other) : new Pairing(other, one)));
        }
        return games;
    }

    private static IEnumerable<Pairing> WithinConference(Club[][] divisions, int[] partner)
    {
        int first = 0, second = partner[first];
        int third = Enumerable.Range(0, Places).First(division => division != first && division != second), fourth = partner[third];
        foreach (Pairing game in Everybody(divisions[first], divisions[second]).Concat(Everybody(divisions[third], divisions[fourth])))
            yield return game;
        // In a circle, so that everybody is at home once.
        foreach ((int home, int away) in new[] { (first, third), (third, second), (second, fourth), (fourth, first) })
        {
            for (int place = 0; place < Places; place++)
                yield return new Pairing(divisions[away][place], divisions[home][place]);
        }
    }

    private static IEnumerable<Pairing> Everybody(Club[] one, Club[] other) =>
        from a in Enumerable.Range(0, Places)
        from b in Enumerable.Range(0, Places)
        select (a + b) % 2 == 0 ? new Pairing(one[a], other[b]) : new Pairing(other[b], one[a]);
}
