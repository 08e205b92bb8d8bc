using Zarn.League.World;

namespace Zarn.League.Football.Seasons;

/// <summary>Expects of each athlete what he earns on average when the game is simulated many times.</summary>
internal sealed class Forecast(LeagueWorld world, Infirmary infirmary, Records records, ulong seed)
{
    private const int Rehearsals = 24;

    /// <summary>
    /// Notes who can play in the games. The function that it returns simulates them and gives each athlete's expected points; it takes
    /// a while and may run on any thread.
    /// </summary>
    public Func<Dictionary<Guid, double>> Prepare(IEnumerable<ScheduleGame> games)
    {
        (GameInfo Info, Athlete[] Away, Athlete[] Home)[] all =
            [.. games.Select(game => (game.ToInfo(), infirmary.Fit(game.AwayTeam).ToArray(), infirmary.Fit(game.HomeTeam).ToArray()))];
        return () => all.AsParallel().SelectMany(game => Points(game.Info, game.Away, game.Home)).ToDictionary();
    }

    /// <param name="expected">Expected points by athlete.</param>
    /// <returns>The athletes with cards who play in one of the games, by position, the best first.</returns>
    public IReadOnlyList<Projection> Of(IEnumerable<ScheduleGame> games, IReadOnlyDictionary<Guid, double> expected)
    {
        IEnumerable<Expected> athletes =
            from game in games
            from team in new[] { (Own: game.AwayTeam, Opponent: game.HomeTeam), (Own: game.HomeTeam, Opponent: game.AwayTeam) }
            from athlete in world.Squad(team.Own)
            where athlete.HasCards
            select new Expected(athlete, team.Opponent, Math.Max(0, Math.Round(expected.GetValueOrDefault(athlete.ZarnId), 1)));
        return [.. athletes.GroupBy(one => one.Athlete.Position).OrderBy(position => position.Key).SelectMany(Ranked)];
    }

    private Dictionary<Guid, double> Points(GameInfo game, Athlete[] away, Athlete[] home)
    {
        Dictionary<Guid, double> points = [];
        for (int number = 0; number < Rehearsals; number++)
        {
            PlayedGame rehearsal = GameSimulator.Rehearse(game, away, home, Dice.Seed(seed, $"{game.GameKey} rehearsal {number}"));
            foreach ((Guid athlete, AthleteLine line) in AthleteLine.Of(rehearsal))
                points[athlete] = points.GetValueOrDefault(athlete) + (line.FantasyPoints / Rehearsals);
        }
        return points;
    }

    private IEnumerable<Projection> Ranked(IGrouping<Position, Expected> position)
    {
        int rank = 0, place = 0;
        double last = double.NaN;
        foreach (Expected one in position.OrderByDescending(one => one.Points))
        {
            place++;
            rank = one.Points == last ? rank : place;
            last = one.Points;
            yield return new Projection(
                one.Athlete.ZarnId, one.Points, rank, position.Key.ToString(),
                world.Team(one.Opponent).TeamId, records.RankAgainst(one.Opponent, position.Key));
        }
    }

    private readonly record struct Expected(Athlete Athlete, string Opponent, double Points);
}

/// <summary>The points that an athlete can expect in a week. It is saved in this form.</summary>
/// <param name="FantasyPointRanking">His rank among all athletes of his position; equal points share a rank.</param>
/// <param name="OpponentId">The team he plays against, by its `TeamId`.</param>
/// <param name="OpponentPositionRank">
/// How hard that team makes it for his position: 1 has allowed the fewest points so far. Absent before anybody has played.
/// </param>
public sealed record Projection(
    Guid ZarnId, double FantasyPointsPPR, int FantasyPointRanking, string Position, int OpponentId, int? OpponentPositionRank = null);
