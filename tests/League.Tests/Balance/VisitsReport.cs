using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Rankings;
using Zarn.League.Rivals;
using Zarn.League.Storage;
using Zarn.League.Tests.Clans;

namespace Zarn.League.Tests.Balance;

/// <summary>
/// Plays regular seasons with players who look in once a day, each the captain of a club. A player's own league is closed between his
/// visits. He should end up where he would in a league that never closes. After an event, time jumps to the next kick-off, which those who
/// leave then miss, so an event a day makes two in a week of the season.
/// </summary>
/// <param name="habit">What the players do, for the reader.</param>
/// <param name="events">How many events they play in a visit.</param>
/// <param name="weeks">After so many weeks they stay away.</param>
/// <param name="closes">Whether the league is closed between their visits.</param>
internal sealed class VisitsReport(string habit, int events, int weeks, bool closes)
{
    private static readonly TimeSpan _break = TimeSpan.FromHours(23);

    public static async Task Print()
    {
        const int threeMonths = 13;
        (string, int, int)[] habits =
        [
            ("An event a day", 1, Calendar.RegularWeeks), ("Four events a day", 4, Calendar.RegularWeeks), ("An event a day, then three months away", 1, Calendar.RegularWeeks - threeMonths),
        ];
        VisitsReport[] reports = [.. from habit in habits from closes in (bool[])[false, true] select new VisitsReport(habit.Item1, habit.Item2, habit.Item3, closes)];
        foreach (Task<string> report in reports.Select(report => Task.Run(report.Play)).ToArray())
            Console.WriteLine(await report);
    }

    private async Task<string> Play()
    {
        await using TestLeague league = await TestLeague.Start(options => options with { Pace = Pace.Test });
        await league.Server.CatchUp();
        var players = new Regulars(league);
        List<(Guid Profile, Guid Clan)> captains = [];
        // How full a club's chest gets depends on who joins it, so there are many.
        foreach (string team in (string[])["ARI", "ATL", "BAL", "BUF", "CAR", "CHI", "CIN", "CLE", "DAL", "DEN", "GB", "SEA"])
        {
            Player player = await players.Add(team, isCoached: captains.Count % 2 == 0);
            captains.Add((player.ProfileId, await player.Found($"Crew {team}")));
        }
        int year = Week().Year;
        while (Week() is { Type: SeasonType.REG } week)
        {
            for (int played = 0; week.Number <= weeks && played < events && players.AnyEventAhead; played++)
                await players.Play();
            if (closes)
                await league.Close(_break);
            else
                await players.Pass(league.Server.Now + _break);
            await league.Server.CatchUp();
        }
        return league.Server.Service<Database>().Read(db => Tell(db, year, players, captains));

        SeasonWeek Week() => league.Server.Service<LeagueSeason>().Week;
    }

    private string Tell(Db db, int year, Regulars players, List<(Guid Profile, Guid Clan)> captains)
    {
        long[] points = [.. SeasonRanking.Of(db, year, [.. Rival.All.Select(rival => rival.ProfileId)]).Select(standing => standing.Points)];
        var told = new StringWriter();
        told.WriteLine($"{habit}, in a league that {(closes ? "is closed in between" : "never closes")}");
        told.WriteLine($"  the best 1, 10, 20 and 50 % have {string.Join(", ", ((double[])[0.01, 0.1, 0.2, 0.5]).Select(share => points[(int)(share * points.Length)]))} points");
        foreach ((Regular player, (Guid profile, Guid clan)) in players.All.Zip(captains))
        {
            int rank = SeasonRanking.Of(db, year, [profile]).Single().Rank;
            IEnumerable<string> tiers = db.All($"select reached, count(*) from chest_tiers where clan = {clan} group by reached order by reached", row => $"{row.Int(0)} in {row.Int(1)} weeks");
            told.WriteLine($"  {(player.IsCoached ? "coach" : "alone")}: {rank} of {SeasonRanking.Count(db, year)}; {player.Tell()}; chest tier {string.Join(", ", tiers)}");
        }
        return $"{told}";
    }
}
