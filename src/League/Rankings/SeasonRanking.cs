using System.Text.Json;
using Zarn.League.Storage;

namespace Zarn.League.Rankings;

/// <summary>
/// All managers by the points of their events, year by year. The best line-ups of each week count; where somebody has entered several
/// events about the same games, only that in the hardest one.
/// </summary>
internal static class SeasonRanking
{
    public const string Tables = """
        create table if not exists season_points (
            year integer not null, profile text not null references profiles on delete cascade,
            points integer not null, changed integer not null, primary key (year, profile)) without rowid;
        create index if not exists season_points_by_rank on season_points (year, points);
        create table if not exists season_lineups (
            profile text not null references profiles on delete cascade, week text not null, games text not null,
            difficulty integer not null, points integer not null, ended integer not null, primary key (profile, week, games)) without rowid;
        """;

    /// <summary>So many that nobody has to be there for every kick-off.</summary>
    private const int CountInWeek = 3;

    private const int FirstMonth = 3;

    /// <summary>By then all events of a week are over.</summary>
    private static readonly TimeSpan _longestWeek = TimeSpan.FromDays(14);

    /// <summary>The year whose season is on: its last games are in February of the next one.</summary>
    public static int YearOf(DateTime time) => time.AddMonths(1 - FirstMonth).Year;

    public static DateTime StartOf(int year) => new(year, FirstMonth, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>Adds the points of an event, those of many at once. Who isn't there any more is left out.</summary>
    public static void Add(Db db, YearsEvent contest, IEnumerable<(Guid Profile, long Points)> earned, DateTime now)
    {
        string list = JsonSerializer.Serialize(earned.Select(one => new { one.Profile, one.Points }));
        // What the week was worth without the event makes room for what it is worth with it.
        Count(-1);
        db.Run($"""
            insert into season_lineups (profile, week, games, difficulty, points, ended)
            select profiles.id, {contest.Week}, {contest.Games}, {contest.Difficulty}, value ->> 'Points', {now}
            from json_each({list}) join profiles on profiles.id = value ->> 'Profile' where true
            on conflict do update set difficulty = excluded.difficulty, points = excluded.points, ended = excluded.ended
            where excluded.difficulty > difficulty
            """);
        Count(1);
        // A league that was closed for long counts events of this week late.
        db.Run($"delete from season_lineups where ended < {now - _longestWeek} and week <> {contest.Week}");

        void Count(int sign) => db.Run($"""
            insert into season_points (year, profile, points, changed)
            select {contest.Year}, profiles.id, {sign} * (select ifnull(sum(points), 0) from (
                select points from season_lineups where profile = profiles.id and week = {contest.Week} order by points desc limit {CountInWeek})), {now}
            from json_each({list}) join profiles on profiles.id = value ->> 'Profile' where true
            on conflict do update set points = points + excluded.points, changed = excluded.changed
            """);
    }

    /// <summary>Where the profiles stand; who has no points is missing.</summary>
    public static List<Standing> Of(Db db, int year, IReadOnlyCollection<Guid> profiles) => db.All(
        $"""
        select profile, points, changed, (select count(*) from season_points better where better.year = own.year and better.points > own.points)
        from season_points own
        where year = {year} and profile in (select value from json_each({profiles})) order by points desc, profile
        """,
        row => new Standing(row.Id(0), row.Long(1), row.Time(2), row.Int(3) + 1));

    public static long Count(Db db, int year) => db.Count($"select count(*) from season_points where year = {year}");
}

/// <summary>What the year's ranking knows of an event.</summary>
/// <param name="Week">Such as "2025REG week 5".</param>
/// <param name="Games">The same for all events about the same games.</param>
/// <param name="Difficulty">Rises with it.</param>
internal sealed record YearsEvent(int Year, string Week, Guid Games, int Difficulty);

/// <summary>A manager's place in a year; equal points share one.</summary>
internal sealed record Standing(Guid ProfileId, long Points, DateTime Changed, int Rank);
