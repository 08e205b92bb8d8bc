/*
 * Answers requests for game status, standings and scores, and changes nothing in the season. Map
 * ties each route to a handler, which parses the path, reads from LeagueSeason and shapes the
 * answer; a season or week that can't be parsed gives an empty list. Finished games come from
 * season.Results, while a running game's score is taken from its newest told play.
 */
using System.Globalization;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Hosting;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>Serves the games of this year and the last: their status, scores and tables.</summary>
internal sealed class GamesArea(LeagueSeason season, LeagueWorld world, LeagueClock clock) : IArea
{
    public string Tables => LeagueSeason.Tables + GameArchive.Tables + NewsArchive.Tables + Forecasts.Tables;

    public void Map(Routes routes)
    {
        routes.Backend("gamestatus").UpToDate.Get("games", Statuses);
        RouteGroup info = routes.Backend("leagueinfo").UpToDate;
        info.Get("standings/{season}", Table);
        // REG is added only so that the year can be parsed, as in 2024REG. The type is then
        // dropped, so games of other season types are included.
        info.Get("scores/final/{year}", (call, db) => SeasonWeek.PartOf($"{call.Path("year")}{SeasonType.REG}") is (int year, _)
            ? season.Results(db, year).Select(game => Told(game.Score))
            : []);
        info.Get("scores/{season}/{week}", Week);
    }

    private object Statuses(Call call, Db db)
    {
        // Without ids the answer is an empty list, and ids that aren't in the current schedule are
        // left out of it.
        string[] ids = call.QueryList("ids") ?? [];
        return new
        {
            GameStatus = season.Read(all => all.Schedule.Where(game => ids.Contains(game.GameKey)).Select(game => new
            {
                Id = game.GameKey,
                Status = game.IsClosed ? GameStatus.Ended : game.Status == ScheduleGame.Scheduled ? GameStatus.NotStarted : GameStatus.Started,
            }).ToArray()),
        };
    }

    private object Table(Call call, Db db)
    {
        if (SeasonWeek.PartOf(call.Path("season")) is not (int year, SeasonType type))
            return Array.Empty<object>();
        GameScore[] games = [.. season.Results(db, year).Where(game => game.Game.SeasonType == type).Select(game => game.Score)];
        // The current year gets a table even before its first result; another year without results
        // gets an empty list.
        return games.Length > 0 || year == season.Week.Year ? Standings.Of(world.Teams, games) : [];
    }

    private object Week(Call call, Db db)
    {
        if (SeasonWeek.Of(call.Path("season"), call.Path("week")) is not { } week)
            return Array.Empty<object>();
        // ToArray runs the query inside Read, while the season is locked; a lazy query would run
        // after the lock is released.
        ScheduleGame[] running = season.Read(now => now.Schedule.Where(game => game.Status == ScheduleGame.InProgress && SeasonWeek.Of(game) == week).ToArray());
        // Sorting by key keeps a game in its place when it moves from running to finished.
        return season.Results(db, week.Year).Where(game => SeasonWeek.Of(game.Game) == week).Select(game => game.Score)
            .Concat(running.Select(Now))
            .OrderBy(game => game.GameKey, StringComparer.Ordinal)
            .Select(Told);
    }

    /// <summary>The current score of a game that is being played.</summary>
    private GameScore Now(ScheduleGame game)
    {
        // All plays are known from kick-off, so the clock must limit them or the final score would
        // show early. Before the first play both scores are null.
        Play? newest = season.Run(game.GameKey)?.Newest(clock.Now);
        return GameScore.Of(game, newest?.AwayScore, newest?.HomeScore);
    }

    /// <summary>Clients expect numbers as text here, unlike in the schedule.</summary>
    private static object Told(GameScore score) => new
    {
        GlobalGameID = score.GlobalGameID.ToString(CultureInfo.InvariantCulture),
        score.GameKey,
        score.AwayTeam,
        AwayTeamID = score.AwayTeamID.ToString(CultureInfo.InvariantCulture),
        score.AwayScore,
        score.HomeTeam,
        HomeTeamID = score.HomeTeamID.ToString(CultureInfo.InvariantCulture),
        score.HomeScore,
    };

    private enum GameStatus
    {
        NotStarted,
        Started,
        Ended,
    }
}
