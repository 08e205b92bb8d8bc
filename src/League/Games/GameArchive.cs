using System.Text.Json;
using Zarn.League.Football;
using Zarn.League.Football.Seasons;
using Zarn.League.Storage;
using Zarn.League.World;

namespace Zarn.League.Games;

/// <summary>All games of this year and the last. Each is saved when it is scheduled, and its plays when it kicks off.</summary>
internal static class GameArchive
{
    /// <summary>A game's plays are saved up to its end, before clients are told any of them.</summary>
    public const string Tables = """
        create table if not exists games (
            number integer primary key, key text not null unique, year integer not null, type integer not null, week integer not null,
            away text not null, home text not null, kickoff integer not null,
            ends integer, away_score integer, home_score integer, overtime integer not null default 0, plays blob);
        create index if not exists games_by_year on games (year, ends);
        """;

    /// <summary>Saves games that are new in the schedule.</summary>
    public static void Announce(Db db, IEnumerable<ScheduleGame> games)
    {
        foreach (ScheduleGame game in games)
        {
            db.Run($"""
                insert or ignore into games (key, year, type, week, away, home, kickoff)
                values ({game.GameKey}, {game.Season}, {game.SeasonType}, {game.Week}, {game.AwayTeam}, {game.HomeTeam}, {game.DateTimeUTC})
                """);
        }
    }

    /// <summary>Saves a game's plays in place of its earlier ones.</summary>
    public static void Keep(Db db, GameRun game)
    {
        PlayedGame? played = game.Ends is null ? null : game.Played;
        db.Run($"""
            update games set plays = {Kept.Pack(GameRecord.Of(game))}, ends = {game.Ends},
                away_score = {played?.AwayScore}, home_score = {played?.HomeScore}, overtime = {played?.Overtime ?? false}
            where key = {game.Key}
            """);
    }

    /// <summary>The schedule of a year as it was when the games were added, as if none had been played.</summary>
    public static List<ScheduleGame> Schedule(Db db, int year, LeagueWorld world) =>
        db.All($"select key, year, type, week, away, home, kickoff from games where year = {year} order by number", row => Read(row, world));

    /// <summary>
    /// All games of a year that have plays, in the order in which they end. Each is read only when its turn comes, because together
    /// they are large.
    /// </summary>
    /// <returns>The run is null when the game can't be read.</returns>
    public static IEnumerable<(string Key, GameRun? Run)> Runs(Db db, int year, LeagueWorld world) => db
        .All($"""
            select key, year, type, week, away, home, kickoff, plays from games
            where year = {year} and plays is not null order by ifnull(ends, {long.MaxValue}), number
            """,
            row => (Game: Read(row, world), Plays: row.Bytes(7)))
        .AsParallel().AsOrdered().WithMergeOptions(ParallelMergeOptions.NotBuffered)
        .Select(one => (one.Game.GameKey, ReadOrNull(one.Game, one.Plays, world)));

    /// <summary>A game with its plays; null when it has none.</summary>
    public static GameRun? Run(Db db, string key, LeagueWorld world) => db.First(
        $"select key, year, type, week, away, home, kickoff, plays from games where key = {key} and plays is not null",
        row => Kept.Unpack<GameRecord>(row.Bytes(7)).ToRun(Read(row, world), world));

    /// <summary>The results of a year, read without the plays.</summary>
    public static List<FinishedGame> Results(Db db, int year, DateTime now, LeagueWorld world) => db.All(
        $"""
        select key, year, type, week, away, home, kickoff, overtime, away_score, home_score from games
        where year = {year} and ends <= {now} order by kickoff, number
        """,
        row =>
        {
            ScheduleGame game = Read(row, world) with { Status = ScheduleGame.Ended(overtime: row.Bool(7)) };
            return new FinishedGame(game, GameScore.Of(game, row.Int(8), row.Int(9)));
        });

    /// <summary>Deletes games from before a year.</summary>
    public static void Forget(Db db, int before) => db.Run($"delete from games where year < {before}");

    private static GameRun? ReadOrNull(ScheduleGame game, byte[] plays, LeagueWorld world)
    {
        try
        {
            return Kept.Unpack<GameRecord>(plays).ToRun(game, world);
        }
        catch (Exception damage) when (damage is JsonException or InvalidDataException)
        {
            return null;
        }
    }

    private static ScheduleGame Read(Row row, LeagueWorld world)
    {
        (int year, SeasonType type, int week) = (row.Int(1), (SeasonType)row.Int(2), row.Int(3));
        return new()
        {
            GameKey = row.Text(0),
            Season = year,
            SeasonType = type,
            Week = week,
            AwayTeam = row.Text(4),
            HomeTeam = row.Text(5),
            AwayTeamID = world.Team(row.Text(4)).Number,
            HomeTeamID = world.Team(row.Text(5)).Number,
            DateTimeUTC = row.Time(6),
            WeekStartDate = Calendar.WeekStart(year, type, week),
        };
    }
}

/// <summary>A game that has ended, and its score.</summary>
internal sealed record FinishedGame(ScheduleGame Game, GameScore Score);
