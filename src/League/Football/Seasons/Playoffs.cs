using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Seven teams of each conference play on, the best one after a week off, until one is left.</summary>
internal static class Playoffs
{
    private const int Seeds = 7;

    /// <summary>Everybody who plays on after the regular season.</summary>
    /// <param name="table">All teams, the best first.</param>
    public static IEnumerable<Team> Qualified(IReadOnlyList<Team> table) => table.GroupBy(team => team.Conference).SelectMany(Seeded);

    /// <param name="table">All teams, the best first.</param>
    /// <param name="lost">Who has lost a playoff game.</param>
    /// <param name="round">From 1; the last one is played between the conferences.</param>
    public static IReadOnlyList<Pairing> Round(int round, IReadOnlyList<Team> table, IReadOnlySet<string> lost)
    {
        Team[][] left = [.. table.GroupBy(team => team.Conference).OrderBy(conference => conference.Key, StringComparer.Ordinal)
            .Select(conference => Seeded(conference).Where(team => !lost.Contains(team.Code)).ToArray())];
        if (round == Calendar.PlayoffWeeks)
            return [new Pairing(left[0][0], left[1][0])];
        return [.. left.SelectMany(teams => BestAgainstWorst(round == 1 ? teams[1..] : teams))];
    }

    /// <summary>Winners of divisions come before the others, whatever their records.</summary>
    private static IEnumerable<Team> Seeded(IEnumerable<Team> conference)
    {
        Team[] teams = [.. conference];
        Team[] winners = [.. teams.DistinctBy(team => team.Division)];
        return winners.Concat(teams.Except(winners)).Take(Seeds);
    }

    private static IEnumerable<Pairing> BestAgainstWorst(Team[] teams) =>
        Enumerable.Range(0, teams.Length / 2).Select(place => new Pairing(teams[^(place + 1)], teams[place]));
}
