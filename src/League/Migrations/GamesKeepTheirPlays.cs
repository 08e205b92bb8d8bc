/*
 * Replays the newest season from its saved seed up to the current league time and stores its games
 * as rows. Run creates the table, PlayAgain goes through the schedule and Keep writes one row per
 * game. The old tables and column are dropped last, because the replay reads from them.
 */
using Zarn.League.Football.Seasons;
using Zarn.League.Games;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Migrations;

/// <summary>
/// At first the league saved only its season's seed and simulated all games again at every start, so that a change of an athlete's
/// ratings changed old games. This simulates them for the last time, with the athletes of that time, and saves them.
/// </summary>
internal sealed class GamesKeepTheirPlays(LeagueWorld world, Lazy<AthletesOf2025> old, LeagueOptions options) : IMigration
{
    public void Run(Db db)
    {
        db.Script("""
            create table games (
                number integer primary key, key text not null unique, year integer not null, type integer not null, week integer not null,
                away text not null, home text not null, kickoff integer not null,
                ends integer, away_score integer, home_score integer, overtime integer not null default 0, plays blob);
            """);
        (int Year, ulong Seed, string? Table)? last = db.First<(int, ulong, string?)?>(
            $"select year, seed, last_table from seasons order by year desc limit 1",
            row => (row.Int(0), (ulong)row.Long(1), row.TextOrNull(2)));
        // Without a saved season the pattern doesn't match null, so nothing is played and the old
        // athletes aren't loaded.
        if (last is (int year, ulong seed, var table))
            PlayAgain(db, new Season(new LeagueWorld(world.Teams, old.Value.Athletes), year, seed, table?.Split(','), preseason: table is not null));
        db.Script("alter table seasons drop column last_table; drop table shortened_games; drop table scripted_plays;");
    }

    private void PlayAgain(Db db, Season season)
    {
        var ended = db.All($"select game, at from shortened_games", row => (Game: row.Text(0), At: row.Time(1))).ToDictionary(game => game.Game, game => game.At);
        // The offset is in ticks and is subtracted from real time: 36,000,000,000 puts league time
        // one hour back.
        DateTime now = options.Time.GetUtcNow().UtcDateTime - new TimeSpan(db.Count($"select value from settings where name = 'clock.offset'"));
        // Searches afresh each round, because Begin and Finish act on the season in between. A
        // begun game must lose the status Scheduled, or the loop would never end.
        while (season.Schedule.FirstOrDefault(game => game.Status == ScheduleGame.Scheduled && game.DateTimeUTC <= now) is { } game)
        {
            var run = GameRun.Of(game, season.Begin(game.GameKey), options.Pace);
            if (ended.TryGetValue(game.GameKey, out DateTime end))
                run = run.Shorten(end);
            // A game still under way, or whose Ends is null, fails this comparison: the season
            // gets no result, but the row below still holds its plays.
            if (run.Ends <= now)
                season.Finish(run.Played, run.Ends.Value);
            Keep(db, game, run);
        }
        foreach (ScheduleGame game in season.Schedule.Where(game => game.Status == ScheduleGame.Scheduled))
            Keep(db, game, null);
    }

    /// <summary>
    /// Without a run, the end, scores and plays are null and overtime is false. Numbers follow the
    /// order of insertion, so games not yet due come last.
    /// </summary>
    private static void Keep(Db db, ScheduleGame game, GameRun? run) => db.Run($"""
        insert into games (key, year, type, week, away, home, kickoff, ends, away_score, home_score, overtime, plays)
        values ({game.GameKey}, {game.Season}, {game.SeasonType}, {game.Week}, {game.AwayTeam}, {game.HomeTeam}, {game.DateTimeUTC},
            {run?.Ends}, {run?.Played.AwayScore}, {run?.Played.HomeScore}, {run?.Played.Overtime ?? false}, {(run is null ? null : Kept.Pack(GameRecord.Of(run)))})
        """);
}
