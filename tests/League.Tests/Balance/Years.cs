using Zarn.League.Events;
using Zarn.League.Football;
using Zarn.League.Games;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Tests.Balance;

/// <summary>Where players end up in the year's ranking, by how often they play.</summary>
internal sealed class Years(TestLeague league, IReadOnlyList<PlayedEvent> season, CardWorth worth)
{
    private const int Players = 8, ThreeOfWeek = 3, Year = 2025, Habits = 5;

    private readonly Database _database = league.Server.Service<Database>();

    /// <summary>
    /// The average rank for each of five habits: three events a week, the most promising ones or any; one event for each kick-off, the
    /// most promising one or any; and an event for every game.
    /// </summary>
    /// <param name="owners">The cards that they play with.</param>
    /// <param name="coached">Whether they call their coach in the last five minutes of each quarter.</param>
    public async Task<double[]> Ranks(Collections owners, bool coached)
    {
        // Only managers with a profile are ranked, and this gives the other managers theirs.
        await league.Server.CatchUp();
        await _database.Write(db => db.Script("delete from season_points; delete from season_lineups"));
        List<(Guid Profile, CatalogItem[] Own, int Habit)> players = [];
        foreach (CatalogItem[] own in owners.Owners.Take(Players))
            for (int habit = 0; habit < Habits; habit++)
                players.Add(((await league.SignIn()).ProfileId, own, habit));
        foreach (IGrouping<SeasonWeek, PlayedEvent> week in season.GroupBy(played => played.Contest.Week))
        {
            ILookup<Guid, (Guid, long)> entered = players.AsParallel().GroupBy(player => player.Own)
                .SelectMany(same => Enter(week, same.Key, coached) is var lineups ? same.SelectMany(player => Choose(lineups, player.Habit).Select(one => (one.Contest, Entry: (player.Profile, one.Points)))) : [])
                .ToLookup(one => one.Contest, one => one.Entry);
            foreach (PlayedEvent played in week)
            {
                Contest contest = played.Contest;
                IEnumerable<(Guid, long)> others = league.Server.Service<RivalField>().Of(contest, played.Forecast)
                    .Where(team => RivalCareer.Includes(team.Manager, contest.Id))
                    .Select(team => (team.Manager.ProfileId, (long)played.Scores.Of(team)));
                await _database.Write(db => SeasonRanking.Add(
                    db, new YearsEvent(Year, $"{contest.Week}", contest.GroupId, (int)contest.Type), [.. others, .. entered[contest.Id]], contest.Kickoff));
            }
        }
        Dictionary<Guid, int> ranks = _database.Read(db => SeasonRanking.Of(db, Year, [.. players.Select(player => player.Profile)])).ToDictionary(standing => standing.ProfileId, standing => standing.Rank);
        return [.. players.GroupBy(player => player.Habit).OrderBy(habit => habit.Key).Select(habit => habit.Average(player => ranks[player.Profile]))];
    }

    /// <summary>The best line-up for each game or group of games, in the difficulty that promises the most points.</summary>
    private Entry[] Enter(IEnumerable<PlayedEvent> week, CatalogItem[] own, bool coached) =>
    [
        .. from played in week
           let five = worth.Pick(played, played.Contest.Mode == Contest.FreeAgents ? [] : own)
           where five is not null
           let entry = new Entry(played.Contest.Id, played.Contest.GroupId, played.Contest.Kickoff, five.Sum(card => card.Value), (long)played.Earned(five.Select(card => card.Card), coached ? PlayedEvent.WellCoached : []))
           group entry by entry.Group into same
           select same.MaxBy(entry => entry.Expected),
    ];

    private static IEnumerable<Entry> Choose(Entry[] lineups, int habit) => habit switch
    {
        0 => lineups.OrderByDescending(entry => entry.Expected).Take(ThreeOfWeek),
        1 => lineups.OrderBy(AnyOrder).Take(ThreeOfWeek),
        2 => lineups.OrderByDescending(entry => entry.Expected).DistinctBy(entry => entry.Kickoff),
        3 => lineups.OrderBy(AnyOrder).DistinctBy(entry => entry.Kickoff),
        _ => lineups,
    };

    private static ulong AnyOrder(Entry entry) => Dice.Seed(1, $"{entry.Group} {entry.Expected}");

    private sealed record Entry(Guid Contest, Guid Group, DateTime Kickoff, double Expected, long Points);
}
