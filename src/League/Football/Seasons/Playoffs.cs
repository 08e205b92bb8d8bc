using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Decides who plays in the playoffs: seven teams of each conference, of which the best has the first week off.</summary>
internal static class Playoffs
{
    private const int Seeds = 7;

    /// <summary>The teams that reach the playoffs.</summary>
    /// <param name="table">All teams, the best first.</param>
    public static IEnumerable<Team> Qualified(IReadOnlyList<Team> table) => table.GroupBy(team => team.Conference).SelectMany(Seeded);

    /// <param name="table">All teams, the best first.</param>
    /// <param name="lost">The teams that have lost a playoff game.</param>
    /// <param name="round">From 1. In the last round the winners of the two conferences meet.</param>
    public static IReadOnlyList<Pairing> Round(int round, IReadOnlyList<Team> table, IReadOnlySet<string> lost)
    {
        Team[][] left = [.. table.GroupBy(team => team.Conference).OrderBy(conference => conference.Key, StringComparer.Ordinal)
            .Select(conference => Seeded(conference).Where(team => !lost.Contains(team.Code)).ToArray())];
        if (round == Calendar.PlayoffWeeks)
            return [new Pairing(left[0][0], left[1][0])];
        return [.. left.SelectMany(teams => BestAgainstWorst(round == 1 ? teams[1..] : teams))];
    }

    /// <summary>The conference's teams in their order: winners of divisions come first, whatever their records.</summary>
    private static IEnumerable<Team> Seeded(IEnumerable<Team> conference)
    {
        Team[] teams = [.. conference];
        Team[] winners = [.. teams.DistinctBy(team => team.Division)];
        return winners.Concat(teams.Except(winners)).Take(Seeds);
    }

    private static IEnumerable<Pairing> BestAgainstWorst(Team[] teams) =>
        Enumerable.Range(0, teams.Length / 2).Select(place => new Pairing(teams[^(place + 1)], teams[place]));
}
