using Zarn.League.Football;
using Zarn.League.Games;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// <c>dotnet run --project tests/League.Tests -- year</c>: plays a league over its wire through a season, the preseason and the first weeks
/// of the next, with players who use their coach and others who don't.
/// </summary>
internal static class YearReport
{
    private const int Players = 3, WeeksOfNext = 4;

    /// <summary>
    /// How long after a kick-off the players enter their next event. They miss the later games of an evening, and so play about once a
    /// day.
    /// </summary>
    private static readonly TimeSpan _break = TimeSpan.FromHours(5);

    public static async Task Print()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Pace = Pace.Test });
        await league.Server.CatchUp();
        var players = new Regulars(league);
        foreach (string team in (string[])["ARI", "DAL", "SEA", "ARI", "DAL", "SEA"])
            await players.Add(team, isCoached: players.All.Count < Players);
        LeagueSeason season = league.Server.Service<LeagueSeason>();
        (int Year, SeasonType Type) part = (season.Week.Year, season.Week.Type);
        int first = part.Year;
        while (season.Week is var week && (week.Year == first || week.Type != SeasonType.REG || week.Number <= WeeksOfNext))
        {
            if ((week.Year, week.Type) != part)
            {
                await Tell($"{part}");
                part = (week.Year, week.Type);
            }
            await league.Server.CatchUp();
            await players.Pass(players.AnyEventAhead ? await players.Play() + _break : league.Server.Now.AddHours(1));
        }
        await Tell($"{part}, {WeeksOfNext} weeks");
        Console.WriteLine($"{league.Log.Count} lines in the log: {string.Join('\n', league.Log.Take(5))}");

        async Task Tell(string part)
        {
            Console.WriteLine($"{part}, over at {league.Server.Now:d}");
            foreach (Regular player in players.All)
                Console.WriteLine($"  {(player.IsCoached ? "coach" : "alone")}: {player.Tell()}; {await player.Year()} in the year. {await player.News()}");
        }
    }
}
