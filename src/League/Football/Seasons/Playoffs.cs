using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Seven clubs of each conference play on, the best one after a week off, until one is left.</summary>
internal static class Playoffs
{
    private const int Seeds = 7;

    /// <summary>Everybody who plays on after the regular season.</summary>
    /// <param name="table">All clubs, the best first.</param>
    public static IEnumerable<Club> Qualified(IReadOnlyList<Club> table) => table.GroupBy(club => club.Conference).SelectMany(Seeded);

    /// <param name="table">All clubs, the best first.</param>
    /// <param name="lost">Who has lost a playoff game.</param>
    /// <param name="round">From 1; the last one is played between the conferences.</param>
    public static IReadOnlyList<Pairing> Round(int round, IReadOnlyList<Club> table, IReadOnlySet<string> lost)
    {
        Club[][] left = [.. table.GroupBy(club => club.Conference).OrderBy(conference => conference.Key, StringComparer.Ordinal)
            .Select(conference => Seeded(conference).Where(club => !lost.Contains(club.Code)).ToArray())];
        if (round == Calendar.PlayoffWeeks)
            return [new Pairing(left[0][0], left[1][0])];
        return [.. left.SelectMany(clubs => BestAgainstWorst(round == 1 ? clubs[1..] : clubs))];
    }

    /// <summary>Winners of divisions come before the others, whatever their records.</summary>
    private static IEnumerable<Club> Seeded(IEnumerable<Club> conference)
    {
        Club[] clubs = [.. conference];
        Club[] winners = [.. clubs.DistinctBy(club => club.Division)];
        return winners.Concat(clubs.Except(winners)).Take(Seeds);
    }

    private static IEnumerable<Pairing> BestAgainstWorst(Club[] clubs) =>
        Enumerable.Range(0, clubs.Length / 2).Select(place => new Pairing(clubs[^(place + 1)], clubs[place]));
}
